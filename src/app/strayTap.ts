/** Many tap twice, where a second tap would take the first one back. For what a tap turns on and off. */
export const isFirstTap = ({ detail }: MouseEvent) => detail < 2

/** A page, or what lies over it; the ground beside a sheet counts as a layer of its own. */
const layers = '.page, .van-popup, .van-overlay'

let tapped: Element | null = null

/**
 * When the first of two taps has opened or closed something, the second one lands on what it was never
 * meant for: it would close the new sheet at once, or choose from it.
 */
export function dropStrayTap(event: MouseEvent) {
  const layer = event.target instanceof Element ? event.target.closest(layers) : null
  if (isFirstTap(event) || layer === tapped) {
    tapped = layer
    return
  }
  event.stopImmediatePropagation()
  event.preventDefault()
}
