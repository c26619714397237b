import { onScopeDispose } from 'vue'
import { countChange } from './savedChanges'

/**
 * Events between pages, with their payloads. Code outside the app also emits them and listens to them. Those whose name
 * begins with "refresh" or "up" report a save.
 */
export interface AppEvents {
  /** The user left the home tab: its floating video stops. */
  pauseVideo: void
  /** The active tab was tapped again: its page scrolls to the top. */
  tabAgain: void
  /** A record was saved. */
  refreshList: void
  /** A snapshot or a record on a village map was saved. The payload, if any, is the record's kind. */
  refreshPage: string | undefined
  /** A farm work record was saved or deleted. */
  refreshFarmingList: void
  /** A farm inspection was saved or deleted. */
  refreshSeeList: void
  /** A farm's sale was saved. */
  refreshSaleList: void
  /** A pedigree was created, changed or deleted. */
  refreshDataList: void
  /**
   * Something was chosen or saved, or the user has logged in. To get an answer from a page, use `askPage` instead.
   */
  refreshData: unknown
  /** A sample point of the soil census was reviewed. */
  update2: void
  /** A forum post was saved or deleted, or the counts of a snapshot, forum post or course changed. */
  upData: { type: string; item?: unknown } | undefined
  /** The user switched to the business entity with this id. */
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

type Payload<Name extends keyof AppEvents> = undefined extends AppEvents[Name]
  ? [AppEvents[Name]?]
  : [AppEvents[Name]]

/**
 * Emits an event. If it reports a save, lists and records reload when they are shown again: code outside the app may
 * have saved without the app's server calls.
 */
export function emit<Name extends keyof AppEvents>(name: Name, ...payload: Payload<Name>) {
  if (/^(?:refresh|up)/.test(name)) countChange([])
  callListeners(name, ...payload)
}

/** Like `emit`, but marks nothing as outdated: for an answer, or for a record that has just been reloaded. */
export function callListeners<Name extends keyof AppEvents>(
  name: Name,
  ...[payload]: Payload<Name>
) {
  for (const listener of [...(listeners.get(name) ?? [])]) listener(payload)
}

/** Listens until the calling component is unmounted. */
export function onEvent<Name extends keyof AppEvents>(
  name: Name,
  listener: (payload: AppEvents[Name]) => unknown,
) {
  const untypedListener = listener as Listener
  const eventListeners = listeners.get(name) ?? new Set()
  listeners.set(name, eventListeners.add(untypedListener))
  onScopeDispose(() => eventListeners.delete(untypedListener))
}
