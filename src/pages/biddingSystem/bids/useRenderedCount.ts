import { type Ref, ref, watch } from 'vue'
import { useNearViewport } from '@/components/page/useFrame'

/** A few screens full. In a popular bidding, the phone lays out all of them again for each bid. */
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
