import type { Query } from './link'

export interface OpenPage {
  id: string
  route: string
  query: Query
}

/**
 * Each entry of the browser's history holds the whole stack as it was, queries included:
 * a reload or the browser's own buttons find every page again, and the address shows the route alone.
 */
interface HistoryEntry {
  stack: OpenPage[]
}

const addressOf = (stack: OpenPage[]) => `#/${stack.at(-1)?.route ?? ''}`

export function pushEntry(stack: OpenPage[]) {
  history.pushState({ stack } satisfies HistoryEntry, '', addressOf(stack))
}

export function replaceEntry(stack: OpenPage[]) {
  history.replaceState({ stack } satisfies HistoryEntry, '', addressOf(stack))
}

export function currentEntry(): OpenPage[] | undefined {
  return (history.state as HistoryEntry | null)?.stack
}

let arrived: (() => void) | undefined

/** Moves in the history without the listener of `onTravel` hearing of it. */
export async function travel(steps: number) {
  if (steps === 0) return
  await new Promise<void>((resolve) => {
    arrived = resolve
    history.go(steps)
    // A frame inside the page may have taken the step for itself: then nothing tells us.
    setTimeout(resolve, 400)
  })
  arrived = undefined
}

/** The user went back or forward, or typed an address: then there is no entry yet. */
export function onTravel(listener: (stack: OpenPage[] | undefined) => void) {
  addEventListener('popstate', () => {
    if (arrived) arrived()
    else listener(currentEntry())
  })
}
