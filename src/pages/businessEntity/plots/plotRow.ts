import type { PlotPlanting, PlotRecord } from '@/api/farm/farmPlotCalls'
import { getFirstUrl } from '@/utils/storedUrls'

/** A plot as the list passes it to the detail page. */
export interface PlotRow {
  id: string
  name: string
  /** In mu. */
  area: PlotRecord['scmjm']
  /** Land type. */
  plotType?: string
  /** Outline: GeoJSON string, WGS-84. */
  mapData?: string
  picUrl?: string
  /** 1: in use. */
  status: number
  /** Current plantings. */
  typeList?: PlotPlanting[]
}

export const plotRowOf = (plot: PlotRecord): PlotRow => ({
  id: plot.id,
  name: plot.zymc,
  area: plot.scmjm,
  plotType: plot.landType,
  mapData: plot.kjwz,
  picUrl: getFirstUrl(plot.images),
  status: plot.status,
  typeList: plot.plantRecords,
})
