/** Pages and the layers on top of them. The dark overlay behind a sheet counts as a separate layer. */
const layerSelector = '.page, .van-popup, .van-overlay, [aria-modal]'

/**
 * Controls that can be tapped. Picker items are left out: users step through them by tapping the same spot repeatedly.
 */
const controlSelector =
  'button, a, [role=button], [role=tab], [role=radio], [role=checkbox], [role=switch]'

/** Maximum interval of a double tap, in milliseconds. */
const doubleTapMs = 500
/**
 * Double-tap limit for a new layer, in milliseconds. Longer than `doubleTapMs`, because a new layer appears slowly, so
 * users notice later that the first tap worked.
 */
const newLayerLimitMs = 800
/** Limit for back arrows, in milliseconds. Short, since users quickly tap several in a row to leave several pages. */
const backArrowLimitMs = 300
/** Maximum distance between taps on the same spot, in pixels. */
const sameSpotPx = 22

interface TapRecord {
  event: MouseEvent
  layer?: Element | null
  control?: Element | null
  buttonText?: string | null
  isBackArrow?: boolean
}

let lastTap: TapRecord | undefined
let secondTap: MouseEvent | undefined

/** Whether a click isn't the second tap of a double tap. For toggles, where the second tap would undo the first. */
export const isFirstTap = (event: MouseEvent) => event !== secondTap

/**
 * Drops the second tap of a double tap if the first one has changed what is under the finger, for example by opening a
 * page or deleting a row. The second tap would choose, close or delete something by mistake. Only clicks are dropped,
 * not scrolling: many users scroll a new page immediately.
 */
export function dropStrayTap(event: MouseEvent) {
  // Clicks from keys and scripts have `detail` 0.
  if (!event.detail) return
  const currentTap = describeTap(event)
  const intervalMs = getMsSinceLastTap(event)
  if (intervalMs && intervalMs < doubleTapMs) secondTap = event
  if (!isStray(currentTap, intervalMs)) {
    lastTap = currentTap
    return
  }
  event.stopImmediatePropagation()
  event.preventDefault()
}

/**
 * Keeps a stray tap from focusing a new field, which would open the keyboard. `dropStrayTap` is too late: focus
 * precedes the click.
 */
export function dropStrayFocus(event: MouseEvent) {
  if (isStray(describeTap(event), getMsSinceLastTap(event))) event.preventDefault()
}

let pressed: { event: MouseEvent; control: HTMLElement; top: number } | undefined

/** Prepares `clickMovedControl`. */
export function rememberPressedControl(event: MouseEvent) {
  const { control } = describeTap(event)
  pressed =
    control instanceof HTMLElement
      ? { event, control, top: control.getBoundingClientRect().top }
      : undefined
}

/**
 * Clicks the pressed control if it has moved away from under the finger: when a press takes the focus from a field, the
 * field's error message may appear above the control before the click.
 */
export function clickMovedControl(event: MouseEvent) {
  if (!event.detail || !pressed || pressed.control.contains(event.target as Element)) return
  const { event: pressEvent, control, top } = pressed
  const isMovedControl = control.isConnected && control.getBoundingClientRect().top !== top
  if (!isMovedControl || !isNear(event, pressEvent)) return
  event.stopImmediatePropagation()
  event.preventDefault()
  control.click()
}

const isStray = (tap: TapRecord, intervalMs: number) =>
  intervalMs > 0 && intervalMs < getStrayTapLimitMs(tap)

/**
 * Returns the time since the last tap on the same spot; 0 if there was none, or if a label only passes its click on to
 * its field.
 */
function getMsSinceLastTap(event: MouseEvent) {
  const isSameSpotAgain = lastTap && isSameSpot(event, lastTap.event)
  return isSameSpotAgain ? Math.max(0, event.timeStamp - lastTap!.event.timeStamp) : 0
}

function describeTap(event: MouseEvent): TapRecord {
  const target = event.target instanceof Element ? event.target : undefined
  const control = target?.closest(controlSelector)
  return {
    event,
    layer: target?.closest(layerSelector),
    control,
    // If a button's text has changed, the button now does something else.
    buttonText: control?.textContent,
    isBackArrow: control?.matches('[aria-label=返回]'),
  }
}

function isSameSpot(event: MouseEvent, previousEvent: MouseEvent) {
  // All browsers count mouse clicks in `detail`, but some don't count taps.
  if ('pointerType' in event && event.pointerType === 'mouse') return event.detail > 1
  return isNear(event, previousEvent)
}

type Point = Pick<MouseEvent, 'clientX' | 'clientY'>
const isNear = (one: Point, other: Point) =>
  Math.abs(one.clientX - other.clientX) < sameSpotPx &&
  Math.abs(one.clientY - other.clientY) < sameSpotPx

/**
 * Whether a touch is the second tap of the double tap that opened the touched element. For elements that listen to
 * touches instead of clicks, such as a full-screen photo.
 */
export const endsDoubleTap = ({ changedTouches: [finger], timeStamp }: TouchEvent) =>
  !!finger &&
  !!lastTap &&
  isNear(finger, lastTap.event) &&
  timeStamp - lastTap.event.timeStamp < newLayerLimitMs

/** Returns for how long after the last tap, in milliseconds, this tap counts as unintended. */
function getStrayTapLimitMs({ layer, control, buttonText, isBackArrow }: TapRecord) {
  if (layer !== lastTap?.layer)
    return isBackArrow && lastTap?.isBackArrow ? backArrowLimitMs : newLayerLimitMs
  return control !== lastTap?.control || buttonText !== lastTap?.buttonText ? doubleTapMs : 0
}
