import type { CheckCode, CheckPlot, RegionCode, TaskLimits } from '@/api/survey/cropsCheckCalls'
import { navigateTo } from '@/app/pageStack'
import type { LivePlace } from './useLivePlace'

/** What the pages of a task hand on to each other. Each gets it as text. */
export interface TaskQuery {
  typeList?: string
  limitDist?: number | string
  role?: number | string
  allocationId?: string
}

interface CheckMapQuery extends TaskQuery {
  /** The task. */
  id?: string
  title?: string
  code?: CheckCode
  regionCode?: RegionCode
  dkbm?: string
  /** Any text keeps new plots away. */
  addFlag?: string
}

export const openCheckMap = (query: CheckMapQuery) =>
  navigateTo('/pages/cropsCheck/home/checkMapPage', { ...query })

/** The map for one plot, on which no new ones are drawn. */
export const openPlotOnMap = (query: CheckMapQuery & { dkbm: string }) =>
  openCheckMap({ ...query, addFlag: 'false' })

/** What the map page offers to the forms that it opens, and to nobody else. */
export interface CheckMapPage {
  /** The plots that are to be checked, as the hosted map has them. */
  plots: () => CheckPlot[]
  /** The outline drawn last, and its area in mu. */
  drawn: () => { geom: string; marea: string } | undefined
  limits: () => TaskLimits
  /** The page's own record: it goes on changing under the form. */
  place: LivePlace
  /** Has the hosted map show what the server has stored; `plots` is the JSON text of a list. */
  updateDelDK: (kind: 'modifyDK' | 'deleteDK', plots: string) => void
  refreshMap: () => void
}

/** Sends what was done to a plot. When the answer is lost, the map is where the user looks for what became of it. */
export async function sendFromMap<Reply>(map: Partial<CheckMapPage>, sending: Promise<Reply>) {
  try {
    return await sending
  } catch (cause) {
    map.refreshMap?.()
    throw cause
  }
}
