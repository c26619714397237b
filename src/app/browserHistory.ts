import { allowSwipeBack } from '@/device/appShell'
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
}

const addressOf = (stack: OpenPage[]) => `#/${stack.at(-1)?.route ?? ''}`

/** On iPhones a swipe moves the page that it closes: it must not come back to slide away once more. */
const setSwiped = (swiped: boolean) =>
  document.documentElement.toggleAttribute('data-swiped', swiped)

export function pushEntry(stack: OpenPage[]) {
  setSwiped(false)
  allowSwipeBack(stack.length > 1)
  history.pushState({ stack } satisfies HistoryEntry, '', addressOf(stack))
}

export function replaceEntry(stack: OpenPage[]) {
  setSwiped(false)
  history.replaceState({ stack } satisfies HistoryEntry, '', addressOf(stack))
}

export function currentEntry(): OpenPage[] | undefined {
  return (history.state as HistoryEntry | null)?.stack
}

let arrived: (() => void) | undefined

/**
 * Moves to the entry of that many pages without the listener of `onTravel` hearing of it. Counted from where the
 * history stands, a step that the user takes meanwhile would lead past it, to pages of before a logout.
 */
export async function travelTo(pages: number) {
  // Where a web page inside ours may take a step for itself, we ask again.
  for (let tries = 0; depth() !== pages && tries < 20; tries++) {
    await new Promise<void>((resolve) => {
      arrived = resolve
      go(pages - depth())
      // A step that a frame took is told to nobody.
      setTimeout(resolve, 400)
    })
  }
  arrived = undefined
}

const depth = () => currentEntry()?.length ?? 0

/** Frames add entries to the browser's history. The newer interface knows our own from theirs. */
function go(steps: number) {
  const { navigation } = window as { navigation?: Navigation }
  const target = navigation?.entries()[(navigation.currentEntry?.index ?? 0) + steps]
  if (!navigation || !target) return history.go(steps)
  const { committed, finished } = navigation.traverseTo(target.key)
  // Whether it arrived is seen by the depth.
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
    else listener(currentEntry())
  })
}
