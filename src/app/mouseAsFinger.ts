/** The kit's controls that only a finger can move. Its photo viewer also closes and zooms by taps. */
const kit = '.van-swipe, .van-swipe-cell, .van-picker-column, .van-image-preview'

/** A mouse that moves less than this has clicked, in pixels. */
const stillClick = 8

type Follow = (event: PointerEvent) => void

/** Rows that scroll without a scroll bar: a mouse has nothing to hold on to. */
function slides(element: Element) {
  if (element.scrollWidth <= element.clientWidth) return false
  const style = getComputedStyle(element)
  return /auto|scroll/.test(style.overflowX) && style.getPropertyValue('scrollbar-width') === 'none'
}

/** The innermost thing around it that a finger would move. */
function movable(element: Element | null): Element | undefined {
  if (!element) return undefined
  return element.matches(kit) || slides(element) ? element : movable(element.parentElement)
}

/** Reports a finger to the kit where the mouse is. */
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

/** A mouse clicks at the end of a drag, too: that is no tap. */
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

/** In village offices, the app runs on computers: what slides under a finger follows a mouse that drags it. */
export const serveMouse = () => {
  addEventListener('pointerdown', press, true)
}
