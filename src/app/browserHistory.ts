import { allowSwipeBack } from '@/device/appShell'
import { phoneHolder } from '@/store/phoneHolder'
import type { Query } from './pageLink'

export interface OpenPage {
  id: string
  route: string
  query: Query
  /** Opened by an address or a link, which anybody may have written. */
  linked?: boolean
}

/**
 * Each entry of the browser's history holds the whole stack as it was, queries included:
 * a reload or the browser's own buttons find every page again, and the address shows the route alone.
 */
interface HistoryEntry {
  stack: OpenPage[]
  /** Whose pages these are. A logout can't reach entries that lie before the app's last start. */
  holder: string
}

const entryOf = (stack: OpenPage[]): HistoryEntry => ({ stack, holder: phoneHolder() })
const entry = () => history.state as HistoryEntry | null

const addressOf = (stack: OpenPage[]) => `#/${stack.at(-1)?.route ?? ''}`

/** On iPhones the swipe itself has already moved the page away: it must not slide a second time. */
const setSwiped = (swiped: boolean) =>
  document.documentElement.toggleAttribute('data-swiped', swiped)

export function pushEntry(stack: OpenPage[]) {
  setSwiped(false)
  allowSwipeBack(stack.length > 1)
  history.pushState(entryOf(stack), '', addressOf(stack))
}

export function replaceEntry(stack: OpenPage[]) {
  setSwiped(false)
  history.replaceState(entryOf(stack), '', addressOf(stack))
}

/** The pages of the present entry. None where an address was typed, or where they are another user's. */
export function keptPages(): OpenPage[] | undefined {
  const { stack, holder } = entry() ?? {}
  const isAnothers = !!stack?.length && !!holder && holder !== phoneHolder()
  return isAnothers ? undefined : stack
}

/**
 * Where the app opens anew. Of another user's pages that is the lowest: those above it show nothing without the records
 * that he chose.
 */
export const startAddress = () => entry()?.stack[0]?.route ?? location.hash.slice(1)

let arrived: (() => void) | undefined

/**
 * Moves to the entry that holds that many pages, without telling the listener of `onTravel`. The goal is a depth and
 * not a number of steps: if the user also steps back meanwhile, steps would lead too far, to pages from before a
 * logout.
 */
export async function travelTo(pages: number) {
  // A web page inside ours may take the step for itself: then we ask again.
  for (let tries = 0; depth() !== pages && tries < 20; tries++) {
    await new Promise<void>((resolve) => {
      arrived = resolve
      go(pages - depth())
      // Nobody is told of a step that a frame took.
      setTimeout(resolve, 400)
    })
  }
  arrived = undefined
}

const depth = () => entry()?.stack.length ?? 0

/** Frames add entries to the browser's history. The newer interface knows our own from theirs. */
function go(steps: number) {
  const { navigation } = window as { navigation?: Navigation }
  const target = navigation?.entries()[(navigation.currentEntry?.index ?? 0) + steps]
  if (!navigation || !target) return history.go(steps)
  const { committed, finished } = navigation.traverseTo(target.key)
  // The depth shows whether it has arrived.
  for (const end of [committed, finished]) end?.catch(() => undefined)
}

/** As the browser's back button: a web page inside ours goes back first. */
export const stepBack = () => history.back()

/** The user went back or forward, or typed an address: then there is no entry yet. */
export function onTravel(listener: (stack: OpenPage[] | undefined) => void) {
  addEventListener('popstate', ({ hasUAVisualTransition }) => {
    // Older engines don't tell.
    setSwiped(!!hasUAVisualTransition)
    if (arrived) arrived()
    else listener(keptPages())
  })
}
