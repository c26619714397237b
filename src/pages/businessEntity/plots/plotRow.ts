import type { PlotPlanting, PlotRecord } from '@/api/farm/farmPlotCalls'
import { placeOfPlot } from '@/components/market/trace/traceFacts'
import { type MapPlace, toWgs84 } from '@/components/place/map/mapRecords'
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
  /** Position, WGS-84. */
  place?: MapPlace
  picUrl?: string
  /** 1: in use. */
  status: number
  /** Current plantings. */
  typeList?: PlotPlanting[]
}

/** Returns the plot's position for a map that needs WGS-84. */
function findPlace(plot: PlotRecord): MapPlace | undefined {
  const place = placeOfPlot(plot)
  if (!place) return undefined
  const [longitude, latitude] = toWgs84([place.lon, place.lat])
  return { longitude, latitude }
}

export const plotRowOf = (plot: PlotRecord): PlotRow => ({
  id: plot.id,
  name: plot.zymc,
  area: plot.scmjm,
  plotType: plot.landType,
  mapData: plot.kjwz,
  place: findPlace(plot),
  picUrl: getFirstUrl(plot.images),
  status: plot.status,
  typeList: plot.plantRecords,
})
