/** Vant controls that react only to touch. The photo viewer also closes and zooms by taps. */
const touchOnlySelector = '.van-swipe, .van-swipe-cell, .van-picker-column, .van-image-preview'

/** Maximum movement of a mouse click, in pixels. */
const clickTolerancePx = 8

type PointerHandler = (event: PointerEvent) => void

/** Whether the element scrolls horizontally, but has no scroll bar that a mouse could drag. */
function isHorizontalScroller(element: Element) {
  if (element.scrollWidth <= element.clientWidth) return false
  const style = getComputedStyle(element)
  return /auto|scroll/.test(style.overflowX) && style.getPropertyValue('scrollbar-width') === 'none'
}

/** Returns the closest element that only touch can drag: the element itself or an ancestor. */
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

function createScrollHandler(scroller: Element, { clientX }: PointerEvent): PointerHandler {
  const startOffset = scroller.scrollLeft + clientX
  return (event) => {
    scroller.scrollLeft = startOffset - event.clientX
  }
}

/** Drops the click that the browser fires at the end of a mouse drag. */
function dropNextClick() {
  const clickAbort = new AbortController()
  const dropClick = (click: Event) => {
    click.stopPropagation()
    click.preventDefault()
  }
  addEventListener('click', dropClick, { capture: true, signal: clickAbort.signal })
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
      (browserDrag) => {
        browserDrag.preventDefault()
      },
      listenerOptions,
    )
}

/** Lets a mouse drag like a finger, since village offices use the app on computers. */
export const enableMouseDragging = () => {
  addEventListener('pointerdown', onPointerDown, true)
}
