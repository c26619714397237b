import { onScopeDispose, reactive, type Ref } from 'vue'
import { useFrame } from '@/components/page/useFrame'

export function moved<Item>(items: Item[], from: number, to: number) {
  const rest = items.filter((_, index) => index !== from)
  return [...rest.slice(0, to), items[from]!, ...rest.slice(to)]
}

/** Distance from the page's edge within which dragging scrolls it, in px, and the speed in px per frame. */
const edge = 90
const pace = 7

/**
 * Lets the user reorder cards of equal height by dragging a handle. Until the drop, only the cards' offsets change, so
 * that the handle stays under the finger.
 */
export function useDragOrder<Item>(items: Ref<Item[]>) {
  const scroller = useFrame()?.scroller
  const scrolled = () => scroller?.value?.scrollTop ?? 0
  const drag = reactive({ from: -1, to: -1, shift: 0, step: 1 })
  let start = 0
  let finger = 0
  let frame = 0

  function follow() {
    drag.shift = finger + scrolled() - start
    const place = Math.round(drag.from + drag.shift / drag.step)
    drag.to = Math.max(0, Math.min(items.value.length - 1, place))
  }

  function scrollAtEdge() {
    const page = scroller?.value
    if (page) {
      const { top, bottom } = page.getBoundingClientRect()
      if (finger < top + edge) page.scrollTop -= pace
      if (finger > bottom - edge) page.scrollTop += pace
      follow()
    }
    frame = requestAnimationFrame(scrollAtEdge)
  }
  const stop = () => cancelAnimationFrame(frame)
  onScopeDispose(stop)

  function press(event: PointerEvent, index: number) {
    const handle = event.currentTarget as HTMLElement
    const card = handle.closest('li')!
    const other = card.nextElementSibling ?? card.previousElementSibling
    if (!(other instanceof HTMLElement)) return
    handle.setPointerCapture(event.pointerId)
    finger = event.clientY
    start = finger + scrolled()
    const step = Math.abs(other.offsetTop - card.offsetTop)
    Object.assign(drag, { from: index, to: index, shift: 0, step })
    frame = requestAnimationFrame(scrollAtEdge)
  }

  function move({ clientY }: PointerEvent) {
    if (drag.from < 0) return
    finger = clientY
    follow()
  }

  function release() {
    stop()
    if (drag.from >= 0) items.value = moved(items.value, drag.from, drag.to)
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
