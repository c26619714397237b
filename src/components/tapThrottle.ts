/** Lets one tap through and drops those that follow too soon: no page opens twice, no form sends twice. */
export function oneTap<Args extends unknown[]>(act: (...args: Args) => unknown, pause = 1000) {
  let last = -Infinity
  return (...args: Args) => {
    const now = performance.now()
    if (now - last < pause) return
    last = now
    act(...args)
  }
}
