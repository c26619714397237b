import { type Ref, shallowRef } from 'vue'

/**
 * Lets the user drag an element. `offset`: its distance from the window's right and bottom edges in px; undefined until
 * the first drag. The component's CSS must keep the element inside the window, even if the phone is rotated.
 */
export function useDrag(
  element: Readonly<Ref<HTMLElement | null>>,
  onPress: () => unknown,
  onRelease: () => unknown,
) {
  const offset = shallowRef<{ right: number; bottom: number }>()
  let hasMoved = false

  function startDrag({ clientX, clientY }: PointerEvent) {
    const box = element.value?.getBoundingClientRect()
    if (!box) return
    const onPointerMove = (event: PointerEvent) => {
      const x = event.clientX - clientX
      const y = event.clientY - clientY
      hasMoved ||= Math.hypot(x, y) > 6
      if (hasMoved)
        offset.value = { right: innerWidth - box.right - x, bottom: innerHeight - box.bottom - y }
    }
    const onPointerUp = () => {
      abortController.abort()
      onRelease()
    }

    // Listens on the window until the finger is lifted, because a fast finger leaves the element.
    const abortController = new AbortController()
    addEventListener('pointermove', onPointerMove, abortController)
    addEventListener('pointerup', onPointerUp, abortController)
    addEventListener('pointercancel', onPointerUp, abortController)
    hasMoved = false
    onPress()
  }

  /** Whether the last touch dragged the element. */
  const wasDragged = () => hasMoved
  return { offset, startDrag, wasDragged }
}
