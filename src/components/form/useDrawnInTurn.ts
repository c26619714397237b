import { onBeforeUnmount, onMounted, ref } from 'vue'

/**
 * Number of parts of a long form rendered so far, one more per frame. Rendering all at once would block a slow phone
 * for a quarter of a second. `whenAll` is called once all are rendered.
 */
export function useDrawnInTurn(parts: number, whenAll?: () => void) {
  const drawn = ref(1)
  let frame = 0

  function drawNext() {
    if (drawn.value === parts) return whenAll?.()
    drawn.value++
    frame = requestAnimationFrame(drawNext)
  }
  onMounted(() => (frame = requestAnimationFrame(drawNext)))
  onBeforeUnmount(() => cancelAnimationFrame(frame))

  return drawn
}
