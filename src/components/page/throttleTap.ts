/**
 * Returns a tap handler that runs `action`, but ignores further taps within `pauseMs`, so that nothing is downloaded or
 * requested twice. A tap that only opens a page doesn't need it. After a navigation, the next tap always counts.
 */
export function throttleTap<Args extends unknown[]>(
  action: (...args: Args) => unknown,
  pauseMs = 1000,
) {
  let lastTapTime = -Infinity
  let lastHistoryState: unknown
  return (...args: Args) => {
    const now = performance.now()
    // Each navigation creates a new state object, even if it returns to this page.
    if (now - lastTapTime < pauseMs && history.state === lastHistoryState) return
    lastTapTime = now
    lastHistoryState = history.state
    action(...args)
  }
}

/** Like `throttleTap`, but for each item of a list separately: a tap on another item counts immediately. */
export function throttleItemTap<Item>(action: (item: Item) => unknown) {
  const handlersByItem = new Map<Item, () => void>()
  return (item: Item) => {
    const handler = handlersByItem.get(item) ?? throttleTap(() => action(item))
    handlersByItem.set(item, handler)
    handler()
  }
}
