/**
 * Runs `act` on a tap and ignores further taps within `pause` ms, so that nothing is downloaded or requested twice. Not
 * needed if a tap only opens a page. After leaving the page and coming back, the next tap counts again.
 */
export function oneTap<Args extends unknown[]>(act: (...args: Args) => unknown, pause = 1000) {
  let last = -Infinity
  let place: unknown
  return (...args: Args) => {
    const now = performance.now()
    // Each navigation creates a new state object, even if it returns to this page.
    if (now - last < pause && history.state === place) return
    last = now
    place = history.state
    act(...args)
  }
}
