import type {
  CropCheckPlot,
  CropCheckRegionCode,
  RegionCode,
  TaskLimits,
} from '@/api/survey/cropsCheckCalls'
import { navigateTo } from '@/app/pageStack'
import type { LivePlace } from './useLivePlace'

/** Query parameters that a task's pages pass to each other. Pages always receive them as strings. */
export interface TaskQuery {
  typeList?: string
  limitDist?: number | string
  role?: number | string
  allocationId?: string
}

interface CheckMapQuery extends TaskQuery {
  /** Id of the task. */
  id?: string
  title?: string
  code?: CropCheckRegionCode
  regionCode?: RegionCode
  dkbm?: string
  /** Any text disables adding plots. */
  addFlag?: string
}

export const openCheckMap = (query: CheckMapQuery) =>
  navigateTo('/pages/cropsCheck/home/checkMapPage', { ...query })

/** Opens the map for one plot; new plots can't be drawn there. */
export const openPlotOnMap = (query: CheckMapQuery & { dkbm: string }) =>
  openCheckMap({ ...query, addFlag: 'false' })

/** Members that the map page exposes to the forms that it opens. */
export interface CheckMapPage {
  /** Returns the plots to check or view, with the data from the hosted map. */
  getPlots: () => CropCheckPlot[]
  /** Returns the outline drawn last, and its area in mu. */
  getDrawnOutline: () => { geom: string; marea: string } | undefined
  getTaskLimits: () => TaskLimits
  /** The checker's position. The map page keeps updating this reactive object while the form is open. */
  place: LivePlace
  /** Shows changes on the hosted map that the server has already stored; `plots` is a JSON array as a string. */
  updateDelDK: (kind: 'modifyDK' | 'deleteDK', plots: string) => void
  refreshMap: () => void
}

/**
 * Waits for a request that changes a plot. If the response is lost, reloads the map, where the user can see whether the
 * change was stored.
 */
export async function refreshMapOnError<Reply>(
  map: Partial<CheckMapPage>,
  pendingRequest: Promise<Reply>,
) {
  try {
    return await pendingRequest
  } catch (cause) {
    map.refreshMap?.()
    throw cause
  }
}
