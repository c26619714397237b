/**
 * Lets one tap through and drops those that follow too soon: no file is fetched twice, no question asked twice. A page
 * that only opens needs none. Whoever has left the page and come back taps anew.
 */
export function oneTap<Args extends unknown[]>(act: (...args: Args) => unknown, pause = 1000) {
  let last = -Infinity
  let place: unknown
  return (...args: Args) => {
    const now = performance.now()
    // Each move between pages, back to this one too, makes a new state object.
    if (now - last < pause && history.state === place) return
    last = now
    place = history.state
    act(...args)
  }
}
