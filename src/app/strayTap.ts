/** Many tap twice, where a second tap would take the first one back. For what a tap turns on and off. */
export const isFirstTap = ({ detail }: MouseEvent) => detail < 2

/** A page, or what lies over it; the ground beside a sheet counts as a layer of its own. */
const layers = '.page, .van-popup, .van-overlay'

/** A browser calls only quick taps a double one. Slow hands need this long, in milliseconds. */
const slowHands = 800

let tapped: Element | null = null
let cover: HTMLElement | undefined
let watch: ReturnType<typeof setInterval> | undefined

/**
 * When the first of two taps has opened or closed something, the second one lands on what it was never
 * meant for: it would close the new sheet at once, or choose from it.
 */
export function dropStrayTap(event: MouseEvent) {
  const { target } = event
  const layer = target instanceof Element ? target.closest(layers) : null
  if (target !== cover && (isFirstTap(event) || layer === tapped)) {
    tapped = layer
    coverWhatOpens(event)
    return
  }
  event.stopImmediatePropagation()
  event.preventDefault()
}

/** Once another layer lies under the finger, that spot of it rests. The remainder can be tapped at once. */
function coverWhatOpens({ clientX, clientY, detail }: MouseEvent) {
  uncover()
  // Keys and scripts press buttons, too.
  if (!detail) return
  const from = tapped
  const end = performance.now() + slowHands
  watch = setInterval(() => {
    if (performance.now() >= end) return uncover()
    const under = document.elementFromPoint(clientX, clientY)
    // What is being pressed already was seen first: that tap is meant.
    if (cover || !under || under.closest(layers) === from || under.matches(':active')) return
    cover = document.createElement('div')
    cover.className = 'finger-rests'
    Object.assign(cover.style, { left: `${clientX}px`, top: `${clientY}px` })
    document.body.append(cover)
  }, 50)
}

function uncover() {
  clearInterval(watch)
  cover?.remove()
  cover = undefined
}
