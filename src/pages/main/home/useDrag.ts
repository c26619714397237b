import { type Ref, shallowRef } from 'vue'

/**
 * Lets the user drag an element. `place`: its distance from the window's right and bottom edges, in px. CSS must keep
 * the element inside the window, because it also adapts to a rotated phone.
 */
export function useDrag(
  element: Readonly<Ref<HTMLElement | null>>,
  touched: () => unknown,
  released: () => unknown,
) {
  const place = shallowRef<{ right: number; bottom: number }>()
  let hasMoved = false

  function press({ clientX, clientY }: PointerEvent) {
    const box = element.value?.getBoundingClientRect()
    if (!box) return
    const onPointerMove = (event: PointerEvent) => {
      const x = event.clientX - clientX
      const y = event.clientY - clientY
      hasMoved ||= Math.hypot(x, y) > 6
      if (hasMoved)
        place.value = { right: innerWidth - box.right - x, bottom: innerHeight - box.bottom - y }
    }
    const onPointerUp = () => {
      abortController.abort()
      released()
    }

    // Listens on the whole window until the finger lifts, because a fast finger leaves the element.
    const abortController = new AbortController()
    addEventListener('pointermove', onPointerMove, abortController)
    addEventListener('pointerup', onPointerUp, abortController)
    addEventListener('pointercancel', onPointerUp, abortController)
    hasMoved = false
    touched()
  }

  /** Whether the last touch dragged the element. */
  const dragged = () => hasMoved
  return { place, press, dragged }
}
