import { type Ref, ref } from 'vue'

/** Lets a finger move an element anywhere within the one around it. */
export function useDrag(
  element: Readonly<Ref<HTMLElement | null>>,
  touched: () => unknown,
  released: () => unknown,
) {
  const offset = ref({ x: 0, y: 0 })
  let start:
    { x: number; y: number; left: number; right: number; top: number; bottom: number } | undefined
  let moved = false

  function press({ clientX, clientY }: PointerEvent) {
    const box = element.value?.getBoundingClientRect()
    const room = element.value?.offsetParent?.getBoundingClientRect()
    if (!box || !room) return
    const { x, y } = offset.value
    start = {
      x: clientX - x,
      y: clientY - y,
      left: x + room.left - box.left,
      right: x + room.right - box.right,
      top: y + room.top - box.top,
      bottom: y + room.bottom - box.bottom,
    }
    moved = false
    touched()
  }

  function move(event: PointerEvent) {
    if (!start) return
    const x = event.clientX - start.x
    const y = event.clientY - start.y
    if (!moved && Math.hypot(x - offset.value.x, y - offset.value.y) < 6) return
    if (!moved) element.value?.setPointerCapture(event.pointerId)
    moved = true
    offset.value = {
      x: Math.min(Math.max(x, start.left), start.right),
      y: Math.min(Math.max(y, start.top), start.bottom),
    }
  }

  function release() {
    if (!start) return
    start = undefined
    released()
  }

  /** Whether the last touch was a drag and no tap. */
  const dragged = () => moved
  return { offset, press, move, release, dragged }
}
