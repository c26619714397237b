/** Vant controls that react only to touch. The photo viewer also closes and zooms by taps. */
const touchOnlySelector = '.van-swipe, .van-swipe-cell, .van-picker-column, .van-image-preview'

/** Maximum movement of a mouse click, in pixels. */
const clickTolerancePx = 8

type PointerHandler = (event: PointerEvent) => void

/** Whether the element scrolls sideways without a scroll bar that a mouse could drag. */
function isHorizontalScroller(element: Element) {
  if (element.scrollWidth <= element.clientWidth) return false
  const style = getComputedStyle(element)
  return /auto|scroll/.test(style.overflowX) && style.getPropertyValue('scrollbar-width') === 'none'
}

/** Returns the element or its closest ancestor that touch could drag. */
function findDraggable(element: Element | null): Element | undefined {
  if (!element) return undefined
  return element.matches(touchOnlySelector) || isHorizontalScroller(element)
    ? element
    : findDraggable(element.parentElement)
}

/** Returns a handler that sends Vant a touch event at the mouse position. */
function createTouchHandler(
  target: Element,
  type: 'touchstart' | 'touchmove' | 'touchend',
): PointerHandler {
  return ({ clientX, clientY }) => {
    const touchPoint = { identifier: 0, target, clientX, clientY }
    const touches = type === 'touchend' ? [] : [touchPoint]
    const event = new Event(type, { bubbles: true, cancelable: true })
    target.dispatchEvent(Object.assign(event, { touches, changedTouches: [touchPoint] }))
  }
}

function createScrollHandler(row: Element, { clientX }: PointerEvent): PointerHandler {
  const start = row.scrollLeft + clientX
  return (event) => {
    row.scrollLeft = start - event.clientX
  }
}

/** Drops the click that the browser fires at the end of a mouse drag. */
function dropNextClick() {
  const clickAbort = new AbortController()
  const drop = (click: Event) => {
    click.stopPropagation()
    click.preventDefault()
  }
  addEventListener('click', drop, { capture: true, signal: clickAbort.signal })
  setTimeout(() => {
    clickAbort.abort()
  })
}

function onPointerDown(event: PointerEvent) {
  const { target, pointerType, button, clientX, clientY } = event
  if (pointerType !== 'mouse' || button !== 0 || !(target instanceof Element)) return
  const dragTarget = target.closest('input, textarea, [contenteditable]')
    ? undefined
    : findDraggable(target)
  if (!dragTarget) return

  const needsTouch = dragTarget.matches(touchOnlySelector)
  const handleDrag = needsTouch
    ? createTouchHandler(target, 'touchmove')
    : createScrollHandler(dragTarget, event)
  if (needsTouch) createTouchHandler(target, 'touchstart')(event)

  const dragAbort = new AbortController()
  const listenerOptions = { capture: true, signal: dragAbort.signal }
  let isDrag = false
  const onPointerMove: PointerHandler = (event) => {
    isDrag ||= Math.hypot(event.clientX - clientX, event.clientY - clientY) > clickTolerancePx
    if (isDrag) handleDrag(event)
  }
  const onPointerUp: PointerHandler = (event) => {
    dragAbort.abort()
    if (needsTouch) createTouchHandler(target, 'touchend')(event)
    if (isDrag) dropNextClick()
  }
  addEventListener('pointermove', onPointerMove, listenerOptions)
  addEventListener('pointerup', onPointerUp, listenerOptions)
  addEventListener('pointercancel', onPointerUp, listenerOptions)
  // Otherwise the browser would select text or drag the image.
  for (const type of ['selectstart', 'dragstart'])
    addEventListener(
      type,
      (own) => {
        own.preventDefault()
      },
      listenerOptions,
    )
}

/** Lets a mouse drag like a finger, since village offices use the app on computers. */
export const serveMouse = () => {
  addEventListener('pointerdown', onPointerDown, true)
}
