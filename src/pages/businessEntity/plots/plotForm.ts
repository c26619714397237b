import type { MapData } from '@/components/place/map/editor/drawnShape'
import { blankParticulars } from '../land/landFacts'

/** A plot as it is sent: what was left open goes as an empty text. */
export const blankPlot = () => ({
  ...blankParticulars(),
  jyztid: '',
  zymc: '',
  landType: '',
  landTypeCode: '',
  address: '',
  scmjm: '',
  KJWZ: null as PlotDrawing | null,
  zyxz: '',
  zyxzCode: '',
  zyly: '',
  zylyCode: '',
  tdyt: '',
  tdytCode: '',
  certificateType: '',
  certificateTypeCode: '',
  files: [] as string[],
  images: [],
  pictureList: [],
})

/** The outline, as the drawing page hands it back. */
export type PlotDrawing = MapData & {
  /** In mu, with two decimals. */
  area: string
}

/** Its first corner, WGS-84. */
export const cornerOf = ({ features: [plot] }: PlotDrawing) => {
  const { geometry } = plot!
  return geometry.type === 'Polygon' ? geometry.coordinates[0]?.[0] : undefined
}
