import { type Ref, ref, watch } from 'vue'
import { useNearViewport } from '@/components/page/useFrame'

/** Number of rows that fill a few screens. More would be slow: each new bid triggers a layout of all rows. */
const batchSize = 30

/**
 * Returns how many bids to render, as there may be thousands. The number grows when `endElement`, which is below them,
 * is almost visible.
 */
export function useRenderedCount(
  endElement: Readonly<Ref<HTMLElement | null>>,
  getTotal: () => number,
) {
  const renderedCount = ref(batchSize)
  const checkAgain = useNearViewport(endElement, () => {
    if (renderedCount.value < getTotal()) renderedCount.value += batchSize
  })
  watch([renderedCount, getTotal], checkAgain, { flush: 'post' })
  return renderedCount
}
