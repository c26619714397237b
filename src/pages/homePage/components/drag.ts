import { type Ref, ref } from 'vue'

/** Lets a finger move an element anywhere within the one around it. */
export function useDrag(
  element: Readonly<Ref<HTMLElement | null>>,
  touched: () => unknown,
  released: () => unknown,
) {
  const offset = ref({ x: 0, y: 0 })
  let moved = false

  function press({ clientX, clientY }: PointerEvent) {
    const box = element.value?.getBoundingClientRect()
    const room = element.value?.offsetParent?.getBoundingClientRect()
    if (!box || !room) return
    const start = offset.value
    const move = (event: PointerEvent) => {
      const x = event.clientX - clientX
      const y = event.clientY - clientY
      moved ||= Math.hypot(x, y) > 6
      if (!moved) return
      offset.value = {
        x: start.x + between(room.left - box.left, x, room.right - box.right),
        y: start.y + between(room.top - box.top, y, room.bottom - box.bottom),
      }
    }
    const release = () => {
      end.abort()
      released()
    }

    // A quick finger is ahead of the element: the whole window listens until it lifts.
    const end = new AbortController()
    addEventListener('pointermove', move, end)
    addEventListener('pointerup', release, end)
    addEventListener('pointercancel', release, end)
    moved = false
    touched()
  }

  /** Whether the last touch was a drag and no tap. */
  const dragged = () => moved
  return { offset, press, dragged }
}

const between = (least: number, value: number, most: number) =>
  Math.min(Math.max(value, least), most)
