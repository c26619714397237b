/** Pages and the layers on top of them; the overlay beside a sheet counts as a layer of its own. */
const layerSelector = '.page, .van-popup, .van-overlay, [aria-modal]'

/**
 * Controls that can be tapped. Picker items are left out: users step through them by tapping the same spot repeatedly.
 */
const controlSelector =
  'button, a, [role=button], [role=tab], [role=radio], [role=checkbox], [role=switch]'

/** Two taps within this time are one double tap, in milliseconds. */
const doubleTapMs = 500
/**
 * Limit for a new layer, in milliseconds: it takes longer to appear, and users notice later that the first tap has
 * worked.
 */
const newLayerLimitMs = 800
/**
 * Limit for back arrows, in milliseconds: users who leave several pages tap one arrow after another without looking.
 */
const backArrowLimitMs = 300
/** Taps closer together than this, in pixels, hit the same spot. */
const sameSpotPx = 22

interface TapRecord {
  event: MouseEvent
  layer?: Element | null
  control?: Element | null
  words?: string | null
  leadsBack?: boolean
}

let lastTap: TapRecord | undefined
let secondTap: MouseEvent | undefined

/** Whether a click isn't the second tap of a double tap. For toggles, where a second tap would undo the first. */
export const isFirstTap = (event: MouseEvent) => event !== secondTap

/**
 * Drops the second tap of a double tap if the first one has opened or closed something, or has removed its target so
 * that a neighbour moved under the finger. The second tap would choose, close or delete something unintended. Touches
 * that move are kept: many users scroll a page as soon as they see it.
 */
export function dropStrayTap(event: MouseEvent) {
  // Clicks from keys and scripts have `detail` 0.
  if (!event.detail) return
  const currentTap = describeTap(event)
  const pause = msSinceLastTap(event)
  if (pause && pause < doubleTapMs) secondTap = event
  if (!isStray(currentTap, pause)) {
    lastTap = currentTap
    return
  }
  event.stopImmediatePropagation()
  event.preventDefault()
}

/**
 * Keeps a stray tap from focusing a field that has just appeared, which would open the keyboard: the focus changes
 * before the click event.
 */
export function dropStrayFocus(event: MouseEvent) {
  if (isStray(describeTap(event), msSinceLastTap(event))) event.preventDefault()
}

const isStray = (tapped: TapRecord, pause: number) => pause > 0 && pause < strayTapLimitMs(tapped)

/**
 * Returns the time since the last tap on the same spot; 0 if there is none, and for the click that a label passes on to
 * its field.
 */
function msSinceLastTap(event: MouseEvent) {
  const isNext = lastTap && isSameSpot(event, lastTap.event)
  return isNext ? Math.max(0, event.timeStamp - lastTap!.event.timeStamp) : 0
}

function describeTap(event: MouseEvent): TapRecord {
  const target = event.target instanceof Element ? event.target : undefined
  const control = target?.closest(controlSelector)
  return {
    event,
    layer: target?.closest(layerSelector),
    control,
    // A button whose label has changed now does something else.
    words: control?.textContent,
    leadsBack: control?.matches('[aria-label=返回]'),
  }
}

function isSameSpot(event: MouseEvent, before: MouseEvent) {
  // Browsers count mouse clicks in `detail`, but not all of them count taps.
  if ('pointerType' in event && event.pointerType === 'mouse') return event.detail > 1
  return isNear(event, before)
}

type Point = Pick<MouseEvent, 'clientX' | 'clientY'>
const isNear = (one: Point, other: Point) =>
  Math.abs(one.clientX - other.clientX) < sameSpotPx &&
  Math.abs(one.clientY - other.clientY) < sameSpotPx

/**
 * Whether a touch is the second half of the double tap that opened this element. For elements that listen to touches
 * instead of clicks, such as a full-screen photo.
 */
export const endsDoubleTap = ({ changedTouches: [finger], timeStamp }: TouchEvent) =>
  !!finger &&
  !!lastTap &&
  isNear(finger, lastTap.event) &&
  timeStamp - lastTap.event.timeStamp < newLayerLimitMs

/** Returns how long after the last tap this one counts as unintended, in milliseconds. */
function strayTapLimitMs({ layer, control, words, leadsBack }: TapRecord) {
  if (layer !== lastTap?.layer)
    return leadsBack && lastTap?.leadsBack ? backArrowLimitMs : newLayerLimitMs
  return control !== lastTap?.control || words !== lastTap?.words ? doubleTapMs : 0
}
