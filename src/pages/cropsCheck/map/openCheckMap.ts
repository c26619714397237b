import type {
  CropCheckPlot,
  CropCheckRegionCode,
  RegionCode,
  TaskLimits,
} from '@/api/survey/cropsCheckCalls'
import { navigateTo } from '@/app/pageStack'
import { type CheckTask, toTaskQuery } from '../task/checkTask'
import type { LivePlace } from './useLivePlace'

interface MapTarget {
  code?: CropCheckRegionCode
  regionCode?: RegionCode
  /** Plot to show. */
  dkbm?: string
  /** Any text disables adding plots. */
  addFlag?: string
}

export const openCheckMap = (task: CheckTask, target: MapTarget) =>
  navigateTo('/pages/cropsCheck/home/checkMapPage', { ...toTaskQuery(task), ...target })

/** Opens the map without the button for new plots, which need a village from the task list. */
export const openExistingPlots = (task: CheckTask, target: MapTarget) =>
  openCheckMap(task, { ...target, addFlag: 'false' })

/** Members that the map page exposes to the forms that it opens. */
export interface CheckMapPage {
  /** Returns the plots to check or view, with the data from the hosted map. */
  getPlots: () => CropCheckPlot[]
  /** Returns the outline drawn last, and its area in mu. */
  getDrawnOutline: () => { geom: string; marea: string } | undefined
  getTaskLimits: () => TaskLimits
  /** The checker's position. The map page keeps updating this reactive object while the form is open. */
  place: LivePlace
  /** Whether the village's results have been submitted for audit, so that its plots can't be changed. */
  isVillageLocked: () => boolean
  reloadLock: () => Promise<void>
  /** Shows changes on the hosted map that the server has already stored; `plots` is a JSON array as a string. */
  updateDelDK: (kind: 'modifyDK' | 'deleteDK', plots: string) => void
  /** For code outside the app. The map also reloads when the user returns after a save. */
  refreshMap: () => void
}
