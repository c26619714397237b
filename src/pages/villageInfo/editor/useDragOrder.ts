import { onScopeDispose, reactive, type Ref } from 'vue'
import { useFrame } from '@/components/page/useFrame'

export function moveItem<Item>(items: Item[], from: number, to: number) {
  const otherItems = items.filter((_, index) => index !== from)
  return [...otherItems.slice(0, to), items[from]!, ...otherItems.slice(to)]
}

/** During a drag, the page scrolls while the pointer is this close to the page's top or bottom edge. */
const scrollZonePx = 90
const scrollPxPerFrame = 7

/**
 * Lets the user reorder cards of equal height by dragging a handle. Until the drop, only the cards' offsets change, so
 * that the handle stays under the finger.
 */
export function useDragOrder<Item>(items: Ref<Item[]>) {
  const scroller = useFrame()?.scroller
  const getScrollTop = () => scroller?.value?.scrollTop ?? 0
  /**
   * `from`: index of the dragged card, or -1; `to`: its index if dropped now; `shift`: how far it has been dragged;
   * `step`: distance from one card to the next. Distances are in px.
   */
  const drag = reactive({ from: -1, to: -1, shift: 0, step: 1 })
  let startY = 0
  let pointerY = 0
  let animationFrameId = 0

  function updateDrag() {
    drag.shift = pointerY + getScrollTop() - startY
    const targetIndex = Math.round(drag.from + drag.shift / drag.step)
    drag.to = Math.max(0, Math.min(items.value.length - 1, targetIndex))
  }

  function scrollAtEdge() {
    const page = scroller?.value
    if (page) {
      const { top, bottom } = page.getBoundingClientRect()
      if (pointerY < top + scrollZonePx) page.scrollTop -= scrollPxPerFrame
      if (pointerY > bottom - scrollZonePx) page.scrollTop += scrollPxPerFrame
      updateDrag()
    }
    animationFrameId = requestAnimationFrame(scrollAtEdge)
  }
  const stopScrolling = () => cancelAnimationFrame(animationFrameId)
  onScopeDispose(stopScrolling)

  function startDrag(event: PointerEvent, index: number) {
    const handle = event.currentTarget as HTMLElement
    const card = handle.closest('li')!
    const neighbour = card.nextElementSibling ?? card.previousElementSibling
    if (!(neighbour instanceof HTMLElement)) return
    handle.setPointerCapture(event.pointerId)
    pointerY = event.clientY
    startY = pointerY + getScrollTop()
    const step = Math.abs(neighbour.offsetTop - card.offsetTop)
    Object.assign(drag, { from: index, to: index, shift: 0, step })
    animationFrameId = requestAnimationFrame(scrollAtEdge)
  }

  function continueDrag({ clientY }: PointerEvent) {
    if (drag.from < 0) return
    pointerY = clientY
    updateDrag()
  }

  function endDrag() {
    stopScrolling()
    if (drag.from >= 0) items.value = moveItem(items.value, drag.from, drag.to)
    drag.from = -1
  }

  /** Returns how far a card is moved from its place during a drag, in px. */
  function offsetOf(index: number) {
    const { from, to, shift, step } = drag
    if (from < 0) return 0
    if (index === from) return shift
    if (index > from && index <= to) return -step
    return index < from && index >= to ? step : 0
  }

  return {
    startDrag,
    continueDrag,
    endDrag,
    offsetOf,
    isDragged: (index: number) => index === drag.from,
  }
}
