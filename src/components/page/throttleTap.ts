/**
 * Runs `act` on a tap and ignores further taps within `pause` ms, so that nothing is downloaded or requested twice. Not
 * needed if a tap only opens a page. After leaving the page and coming back, the next tap counts again.
 */
export function throttleTap<Args extends unknown[]>(act: (...args: Args) => unknown, pause = 1000) {
  let lastTapTime = -Infinity
  let lastHistoryState: unknown
  return (...args: Args) => {
    const now = performance.now()
    // Each navigation creates a new state object, even if it returns to this page.
    if (now - lastTapTime < pause && history.state === lastHistoryState) return
    lastTapTime = now
    lastHistoryState = history.state
    act(...args)
  }
}

/** Throttles the taps on each item of a list separately: a tap on another item counts immediately. */
export function throttleItemTap<Item>(act: (item: Item) => unknown) {
  const throttledActs = new Map<Item, () => void>()
  return (item: Item) => {
    const throttledAct = throttledActs.get(item) ?? throttleTap(() => act(item))
    throttledActs.set(item, throttledAct)
    throttledAct()
  }
}
