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
