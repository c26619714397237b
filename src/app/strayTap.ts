/** A page, or what lies over it; the ground beside a sheet counts as a layer of its own. */
const layers = '.page, .van-popup, .van-overlay, [aria-modal]'

/** The entries of a wheel are left out: people step through one by tapping the same spot again and again. */
const controls =
  'button, a, [role=button], [role=tab], [role=radio], [role=checkbox], [role=switch]'

/** Two taps within this time are one double tap, in milliseconds. */
const doubleTap = 500
/** A new layer takes longer to appear, and people are slower to see that the first tap has worked. */
const slowHands = 800
/** As far apart as a finger is wide. */
const sameSpot = 22

interface Tapped {
  event: MouseEvent
  layer: Element | null
  control: Element | null
  words?: string | null
}

let last: Tapped | undefined
let second: MouseEvent | undefined
let cover: HTMLElement | undefined
let watch: ReturnType<typeof setInterval> | undefined

/** Many tap twice, where a second tap would take the first one back. For what a tap turns on and off. */
export const isFirstTap = (event: MouseEvent) => event !== second

/**
 * The second tap of a double tap is only meant for what the first one hit. If that has opened or closed something, or
 * has gone and let its neighbour slide under the finger, the second tap is dropped: it would choose, close or delete
 * what nobody meant.
 */
export function dropStrayTap(event: MouseEvent) {
  // Keys and scripts press buttons, too.
  if (!event.detail) return
  const tapped = tappedBy(event)
  if (isSecondTap(event)) second = event
  if (event.target !== cover && (event !== second || isSame(tapped))) {
    last = tapped
    coverWhatOpens(tapped)
    return
  }
  event.stopImmediatePropagation()
  event.preventDefault()
}

function tappedBy(event: MouseEvent): Tapped {
  const target = event.target instanceof Element ? event.target : null
  const control = target?.closest(controls) ?? null
  // A button whose words have changed does something else by now.
  return { event, layer: target?.closest(layers) ?? null, control, words: control?.textContent }
}

const isSame = (tapped: Tapped) =>
  (['layer', 'control', 'words'] as const).every((mark) => tapped[mark] === last?.[mark])

function isSecondTap(event: MouseEvent) {
  if (!last) return false
  const { timeStamp, clientX, clientY } = last.event
  const pause = event.timeStamp - timeStamp
  // The tap on a label comes again for its field, at the same moment.
  if (pause <= 0 || pause >= doubleTap) return false
  // Clicks of a mouse are counted by the browser, those of fingers not by all.
  if ('pointerType' in event && event.pointerType === 'mouse') return event.detail > 1
  return (
    Math.abs(event.clientX - clientX) < sameSpot && Math.abs(event.clientY - clientY) < sameSpot
  )
}

/**
 * Once another layer has appeared under the finger, covers that spot for a moment. Everything beside it can be tapped
 * at once.
 */
function coverWhatOpens({ event: { clientX, clientY }, layer }: Tapped) {
  uncover()
  const end = performance.now() + slowHands
  watch = setInterval(() => {
    if (performance.now() >= end) return uncover()
    const under = document.elementFromPoint(clientX, clientY)
    // The user is pressing it already, so he has seen it: that tap is meant.
    if (cover || !under || under.closest(layers) === layer || under.matches(':active')) return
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
