import { type Ref, shallowRef } from 'vue'

/**
 * Lets a finger move an element over the window. Answers how far it then lies from the right and the
 * lower edge; how far it may go is for its style to say, which also knows of a turned phone.
 */
export function useDrag(
  element: Readonly<Ref<HTMLElement | null>>,
  touched: () => unknown,
  released: () => unknown,
) {
  const place = shallowRef<{ right: number; bottom: number }>()
  let moved = false

  function press({ clientX, clientY }: PointerEvent) {
    const box = element.value?.getBoundingClientRect()
    if (!box) return
    const move = (event: PointerEvent) => {
      const x = event.clientX - clientX
      const y = event.clientY - clientY
      moved ||= Math.hypot(x, y) > 6
      if (moved)
        place.value = { right: innerWidth - box.right - x, bottom: innerHeight - box.bottom - y }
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
  return { place, press, dragged }
}
