import { type Ref, shallowRef } from 'vue'

/**
 * Lets the user drag an element over the window. `place` is its distance from the right and the bottom edge in px. The
 * element's CSS must limit it, because CSS also adapts to a rotated phone.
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

    // Listens on the whole window until the finger lifts, because a fast finger leaves the element.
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
