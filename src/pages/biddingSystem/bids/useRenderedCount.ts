import { type Ref, ref, watch } from 'vue'
import { useNearViewport } from '@/components/page/useFrame'

/** Fills a few screens. More would be slow: each new bid triggers a layout of all rows. */
const batchSize = 30

/**
 * Returns how many bids to render, as there may be thousands. More are added when `end`, below them, is almost visible.
 */
export function useRenderedCount(end: Readonly<Ref<HTMLElement | null>>, total: () => number) {
  const renderedCount = ref(batchSize)
  const checkAgain = useNearViewport(end, () => {
    if (renderedCount.value < total()) renderedCount.value += batchSize
  })
  watch([renderedCount, total], checkAgain, { flush: 'post' })
  return renderedCount
}
