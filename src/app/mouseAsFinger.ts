/** Vant controls that react only to touch. The photo viewer also closes and zooms by taps. */
const kit = '.van-swipe, .van-swipe-cell, .van-picker-column, .van-image-preview'

/** Maximum movement of a mouse click, in pixels. */
const stillClick = 8

type Follow = (event: PointerEvent) => void

/** Whether the element scrolls sideways without a scroll bar that a mouse could drag. */
function slides(element: Element) {
  if (element.scrollWidth <= element.clientWidth) return false
  const style = getComputedStyle(element)
  return /auto|scroll/.test(style.overflowX) && style.getPropertyValue('scrollbar-width') === 'none'
}

/** Returns the innermost element around this one that a finger could move. */
function movable(element: Element | null): Element | undefined {
  if (!element) return undefined
  return element.matches(kit) || slides(element) ? element : movable(element.parentElement)
}

/** Returns a handler that sends Vant a touch event at the mouse position. */
function touch(target: Element, type: 'touchstart' | 'touchmove' | 'touchend'): Follow {
  return ({ clientX, clientY }) => {
    const finger = { identifier: 0, target, clientX, clientY }
    const touches = type === 'touchend' ? [] : [finger]
    const event = new Event(type, { bubbles: true, cancelable: true })
    target.dispatchEvent(Object.assign(event, { touches, changedTouches: [finger] }))
  }
}

function scroll(row: Element, { clientX }: PointerEvent): Follow {
  const start = row.scrollLeft + clientX
  return (event) => {
    row.scrollLeft = start - event.clientX
  }
}

/** Drops the click that the browser fires at the end of a mouse drag. */
function dropNextClick() {
  const ending = new AbortController()
  const drop = (click: Event) => {
    click.stopPropagation()
    click.preventDefault()
  }
  addEventListener('click', drop, { capture: true, signal: ending.signal })
  setTimeout(() => {
    ending.abort()
  })
}

function press(event: PointerEvent) {
  const { target, pointerType, button, clientX, clientY } = event
  if (pointerType !== 'mouse' || button !== 0 || !(target instanceof Element)) return
  const moved = target.closest('input, textarea, [contenteditable]') ? undefined : movable(target)
  if (!moved) return

  const isKit = moved.matches(kit)
  const follow = isKit ? touch(target, 'touchmove') : scroll(moved, event)
  if (isKit) touch(target, 'touchstart')(event)

  const ending = new AbortController()
  const whileHeld = { capture: true, signal: ending.signal }
  let isDrag = false
  const move: Follow = (event) => {
    isDrag ||= Math.hypot(event.clientX - clientX, event.clientY - clientY) > stillClick
    if (isDrag) follow(event)
  }
  const release: Follow = (event) => {
    ending.abort()
    if (isKit) touch(target, 'touchend')(event)
    if (isDrag) dropNextClick()
  }
  addEventListener('pointermove', move, whileHeld)
  addEventListener('pointerup', release, whileHeld)
  addEventListener('pointercancel', release, whileHeld)
  // Otherwise the browser would select text, or drag a picture away.
  for (const type of ['selectstart', 'dragstart'])
    addEventListener(
      type,
      (own) => {
        own.preventDefault()
      },
      whileHeld,
    )
}

/** Lets a mouse drag whatever a finger can: village offices run the app on computers. */
export const serveMouse = () => {
  addEventListener('pointerdown', press, true)
}
