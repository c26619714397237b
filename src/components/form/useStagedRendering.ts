import { onBeforeUnmount, onMounted, ref } from 'vue'

/**
 * Number of parts of a long form rendered so far, one more per frame. Rendering all at once would block a slow phone
 * for a quarter of a second. `onAllRendered` is called once all are rendered.
 */
export function useStagedRendering(parts: number, onAllRendered?: () => void) {
  const renderedParts = ref(1)
  let frame = 0

  function renderNext() {
    if (renderedParts.value === parts) return onAllRendered?.()
    renderedParts.value++
    frame = requestAnimationFrame(renderNext)
  }
  onMounted(() => (frame = requestAnimationFrame(renderNext)))
  onBeforeUnmount(() => cancelAnimationFrame(frame))

  return renderedParts
}
