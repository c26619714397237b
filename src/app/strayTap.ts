/** A page, or what lies over it; the ground beside a sheet counts as a layer of its own. */
const layers = '.page, .van-popup, .van-overlay, [aria-modal]'

/** The entries of a wheel are left out: people step through one by tapping the same spot again and again. */
const controls =
  'button, a, [role=button], [role=tab], [role=radio], [role=checkbox], [role=switch]'

/** Two taps within this time are one double tap, in milliseconds. */
const doubleTap = 500
/** A new layer takes longer to appear, and people are slower to see that the first tap has worked. */
const slowHands = 800
/** Whoever leaves several pages taps their arrows one after another, and needn't look at each. */
const quickHands = 300
/** As far apart as a finger is wide. */
const sameSpot = 22

interface Tapped {
  event: MouseEvent
  layer?: Element | null
  control?: Element | null
  words?: string | null
  leadsBack?: boolean
}

let last: Tapped | undefined
let second: MouseEvent | undefined

/** Many tap twice, where a second tap would take the first one back. For what a tap turns on and off. */
export const isFirstTap = (event: MouseEvent) => event !== second

/**
 * The second tap of a double tap is only meant for what the first one hit. If that has opened or closed something, or
 * has gone and let its neighbour slide under the finger, the second tap is dropped: it would choose, close or delete
 * what nobody meant. Touches that move go through: many push a page up as soon as they see it.
 */
export function dropStrayTap(event: MouseEvent) {
  // Keys and scripts press buttons, too.
  if (!event.detail) return
  const tapped = tappedBy(event)
  const pause = pauseBefore(event)
  if (pause && pause < doubleTap) second = event
  if (!isStray(tapped, pause)) {
    last = tapped
    return
  }
  event.stopImmediatePropagation()
  event.preventDefault()
}

/** A tap gives the focus before it is told: a field that has just appeared would call up the keyboard. */
export function dropStrayFocus(event: MouseEvent) {
  if (isStray(tappedBy(event), pauseBefore(event))) event.preventDefault()
}

const isStray = (tapped: Tapped, pause: number) => pause > 0 && pause < timeToSee(tapped)

/** Since the last tap on the same spot; 0 without one, and for the tap on a label that comes again for its field. */
function pauseBefore(event: MouseEvent) {
  const isNext = last && isSameSpot(event, last.event)
  return isNext ? Math.max(0, event.timeStamp - last!.event.timeStamp) : 0
}

function tappedBy(event: MouseEvent): Tapped {
  const target = event.target instanceof Element ? event.target : undefined
  const control = target?.closest(controls)
  return {
    event,
    layer: target?.closest(layers),
    control,
    // A button whose words have changed does something else by now.
    words: control?.textContent,
    leadsBack: control?.matches('[aria-label=返回]'),
  }
}

function isSameSpot(event: MouseEvent, before: MouseEvent) {
  // Clicks of a mouse are counted by the browser, those of fingers not by all.
  if ('pointerType' in event && event.pointerType === 'mouse') return event.detail > 1
  return isNear(event, before)
}

type Point = Pick<MouseEvent, 'clientX' | 'clientY'>
const isNear = (one: Point, other: Point) =>
  Math.abs(one.clientX - other.clientX) < sameSpot &&
  Math.abs(one.clientY - other.clientY) < sameSpot

/**
 * For what hears touches and no taps, such as a photo over the whole screen: whether this one is the second half of the
 * double tap that opened it.
 */
export const endsDoubleTap = ({ changedTouches: [finger], timeStamp }: TouchEvent) =>
  !!finger && !!last && isNear(finger, last.event) && timeStamp - last.event.timeStamp < slowHands

/** How long after the last tap this one can't be meant yet. */
function timeToSee({ layer, control, words, leadsBack }: Tapped) {
  if (layer !== last?.layer) return leadsBack && last?.leadsBack ? quickHands : slowHands
  return control !== last?.control || words !== last?.words ? doubleTap : 0
}
