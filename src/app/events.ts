import { onScopeDispose } from 'vue'

/** What travels between pages, and what each event carries. */
export interface AppEvents {
  /** The home tab is left: its floating video stops. */
  pauseVideo: void
  /** The tab that is shown was tapped: its page goes back to the top. */
  tabAgain: void
  /** A child page saved: the list or the page below loads again. */
  refreshList: void
  /** The same; a record that lies on a village's map tells its kind. */
  refreshPage: string | undefined
  /** A day's work, or an inspection, was saved or deleted. */
  refreshFarmingList: void
  refreshSeeList: void
  /** A farm's sale was saved. */
  refreshSaleList: void
  /** A pedigree was founded, changed or deleted. */
  refreshDataList: void
  /**
   * Something was chosen or saved, or the user has logged in: open details load again. Pages that want an answer from
   * the page they open use `askPage` instead.
   */
  refreshData: unknown
  /** A sample point of the soil census was reviewed. */
  update2: void
  /** Counts of a snapshot or post changed. */
  upData: { type: string; item?: unknown } | undefined
  /** Another business entity is the current one. */
  selectRefresh: string
  selectPlotList: unknown[]
  /** A shape was drawn. */
  getMapData: unknown
  getSignImg: string
  changeBusinessTab: number
  changeBiddingTab: number
  changeClapTab: number
  changeFarmClassTab: number
}

type Listener = (payload: unknown) => unknown
const listeners = new Map<keyof AppEvents, Set<Listener>>()

export function emit<Name extends keyof AppEvents>(
  name: Name,
  ...[payload]: undefined extends AppEvents[Name] ? [AppEvents[Name]?] : [AppEvents[Name]]
) {
  for (const listener of [...(listeners.get(name) ?? [])]) listener(payload)
}

/** The listener ends with the component that set it. */
export function onEvent<Name extends keyof AppEvents>(
  name: Name,
  listener: (payload: AppEvents[Name]) => unknown,
) {
  const own = listener as Listener
  const all = listeners.get(name) ?? new Set()
  listeners.set(name, all.add(own))
  onScopeDispose(() => all.delete(own))
}
