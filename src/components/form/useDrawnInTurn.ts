import { onBeforeUnmount, onMounted, ref } from 'vue'

/**
 * How many parts of a long form are drawn by now: one more a frame. All at once would hold a slow phone
 * for a quarter of a second. `whenAll` runs once they all stand.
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
