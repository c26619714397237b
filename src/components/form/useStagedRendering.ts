import { onBeforeUnmount, onMounted, ref } from 'vue'

/**
 * Returns how many parts of a long form to render: one more in each frame. Rendering all parts at once would block a
 * slow phone for a quarter of a second. `onAllRendered` is called after the last part.
 */
export function useStagedRendering(partCount: number, onAllRendered?: () => void) {
  const renderedPartCount = ref(1)
  let frame = 0

  function renderNext() {
    if (renderedPartCount.value === partCount) return onAllRendered?.()
    renderedPartCount.value++
    frame = requestAnimationFrame(renderNext)
  }
  onMounted(() => (frame = requestAnimationFrame(renderNext)))
  onBeforeUnmount(() => cancelAnimationFrame(frame))

  return renderedPartCount
}
