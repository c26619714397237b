import type { MapData } from '@/components/place/map/editor/drawnShape'
import { createEmptyLandFields } from '../land/landFacts'

/** Returns a new plot in the server's format: texts left empty are sent as empty strings. */
export const createBlankPlot = () => ({
  ...createEmptyLandFields(),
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

/** A plot's outline, as the drawing page returns it. */
export type PlotDrawing = MapData & {
  /** In mu, with two decimals. */
  area: string
}

/** Returns the first corner of the outline, in WGS-84. */
export const cornerOf = ({ features: [plot] }: PlotDrawing) => {
  const { geometry } = plot!
  return geometry.type === 'Polygon' ? geometry.coordinates[0]?.[0] : undefined
}
