import { onScopeDispose, reactive, type Ref } from 'vue'
import { useFrame } from '@/components/page/useFrame'

export function moveItem<Item>(items: Item[], from: number, to: number) {
  const rest = items.filter((_, index) => index !== from)
  return [...rest.slice(0, to), items[from]!, ...rest.slice(to)]
}

/** Distance from the page's edge within which dragging scrolls it, in px, and the speed in px per frame. */
const scrollZonePx = 90
const scrollStepPx = 7

/**
 * Lets the user reorder cards of equal height by dragging a handle. Until the drop, only the cards' offsets change, so
 * that the handle stays under the finger.
 */
export function useDragOrder<Item>(items: Ref<Item[]>) {
  const scroller = useFrame()?.scroller
  const scrollPosition = () => scroller?.value?.scrollTop ?? 0
  const drag = reactive({ from: -1, to: -1, shift: 0, step: 1 })
  let startY = 0
  let pointerY = 0
  let animationFrameId = 0

  function updateDrag() {
    drag.shift = pointerY + scrollPosition() - startY
    const targetIndex = Math.round(drag.from + drag.shift / drag.step)
    drag.to = Math.max(0, Math.min(items.value.length - 1, targetIndex))
  }

  function scrollAtEdge() {
    const page = scroller?.value
    if (page) {
      const { top, bottom } = page.getBoundingClientRect()
      if (pointerY < top + scrollZonePx) page.scrollTop -= scrollStepPx
      if (pointerY > bottom - scrollZonePx) page.scrollTop += scrollStepPx
      updateDrag()
    }
    animationFrameId = requestAnimationFrame(scrollAtEdge)
  }
  const stopScrolling = () => cancelAnimationFrame(animationFrameId)
  onScopeDispose(stopScrolling)

  function press(event: PointerEvent, index: number) {
    const handle = event.currentTarget as HTMLElement
    const card = handle.closest('li')!
    const neighbour = card.nextElementSibling ?? card.previousElementSibling
    if (!(neighbour instanceof HTMLElement)) return
    handle.setPointerCapture(event.pointerId)
    pointerY = event.clientY
    startY = pointerY + scrollPosition()
    const step = Math.abs(neighbour.offsetTop - card.offsetTop)
    Object.assign(drag, { from: index, to: index, shift: 0, step })
    animationFrameId = requestAnimationFrame(scrollAtEdge)
  }

  function move({ clientY }: PointerEvent) {
    if (drag.from < 0) return
    pointerY = clientY
    updateDrag()
  }

  function release() {
    stopScrolling()
    if (drag.from >= 0) items.value = moveItem(items.value, drag.from, drag.to)
    drag.from = -1
  }

  /** Returns a card's offset during a drag, in px. */
  function offsetOf(index: number) {
    const { from, to, shift, step } = drag
    if (from < 0) return 0
    if (index === from) return shift
    if (index > from && index <= to) return -step
    return index < from && index >= to ? step : 0
  }

  return { press, move, release, offsetOf, isDragged: (index: number) => index === drag.from }
}
