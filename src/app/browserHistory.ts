import { allowSwipeBack } from '@/device/appShell'
import { getPhoneUserId } from '@/store/phoneUser'
import type { Query } from './pageLink'

export interface OpenPage {
  id: string
  route: string
  query: Query
  /** Opened from a URL or link, so its query is untrusted. */
  linked?: boolean
}

/**
 * Each entry of the browser's history stores the whole page stack with its queries, so a reload and the browser's back
 * and forward buttons restore every page. The URL shows only the route.
 */
interface HistoryEntry {
  stack: OpenPage[]
  /** Id of the user who opened the pages. A logout can't delete entries that were created before the last start. */
  holder: string
}

const createEntry = (stack: OpenPage[]): HistoryEntry => ({ stack, holder: getPhoneUserId() })
const getCurrentEntry = () => history.state as HistoryEntry | null

const buildHash = (stack: OpenPage[]) => `#/${stack.at(-1)?.route ?? ''}`

/** If `wasSwiped`, turns off the page animation: on iPhones, the back swipe has already moved the page away. */
const setSwiped = (wasSwiped: boolean) =>
  document.documentElement.toggleAttribute('data-swiped', wasSwiped)

export function pushEntry(stack: OpenPage[]) {
  setSwiped(false)
  allowSwipeBack(stack.length > 1)
  history.pushState(createEntry(stack), '', buildHash(stack))
}

export function replaceEntry(stack: OpenPage[]) {
  setSwiped(false)
  history.replaceState(createEntry(stack), '', buildHash(stack))
}

/**
 * Returns the pages stored in the current history entry; undefined if a URL was typed or they belong to another user.
 */
export function getStoredPages(): OpenPage[] | undefined {
  const { stack, holder } = getCurrentEntry() ?? {}
  const belongsToOtherUser = !!stack?.length && !!holder && holder !== getPhoneUserId()
  return belongsToOtherUser ? undefined : stack
}

/**
 * Returns the route for a start without restored pages: the URL's route. If the history holds pages of another user, it
 * is the route of the lowest page, since the pages above depend on records which that user chose.
 */
export const getStartRoute = () => getCurrentEntry()?.stack[0]?.route ?? location.hash.slice(1)

let onArrival: (() => void) | undefined

/**
 * Moves to the history entry that holds `depth` pages, without calling the listener of `onTravel`. If the user also
 * went back meanwhile, a relative move would go too far, even to pages from before a logout.
 */
export async function travelTo(depth: number) {
  // Retries if a web page in an iframe consumed the step.
  for (let tries = 0; getStackDepth() !== depth && tries < 20; tries++) {
    await new Promise<void>((resolve) => {
      onArrival = resolve
      moveInHistory(depth - getStackDepth())
      // A step consumed by an iframe fires no event.
      setTimeout(resolve, 400)
    })
  }
  onArrival = undefined
}

const getStackDepth = () => getCurrentEntry()?.stack.length ?? 0

/** Iframes add entries to the browser's history. The Navigation API, where available, can skip them. */
function moveInHistory(steps: number) {
  const { navigation } = window as { navigation?: Navigation }
  const target = navigation?.entries()[(navigation.currentEntry?.index ?? 0) + steps]
  if (!navigation || !target) return history.go(steps)
  const { committed, finished } = navigation.traverseTo(target.key)
  // Errors don't matter: `travelTo` checks the depth.
  for (const promise of [committed, finished]) promise?.catch(() => undefined)
}

/** Goes back like the browser's back button: a web page in an iframe goes back first. */
export const stepBack = () => history.back()

/** Calls `listener` with the result of `getStoredPages` when the user goes back or forward, or types a URL. */
export function onTravel(listener: (stack: OpenPage[] | undefined) => void) {
  addEventListener('popstate', ({ hasUAVisualTransition }) => {
    // `hasUAVisualTransition` is undefined in older browser engines.
    setSwiped(!!hasUAVisualTransition)
    if (onArrival) onArrival()
    else listener(getStoredPages())
  })
}
