import { type Ref, ref, watch } from 'vue'
import { useReach } from '@/components/page/useFrame'

/** A few screens full. In a popular bidding, the phone lays out all of them again for each bid. */
const step = 30

/**
 * Returns how many bids to render, as there may be thousands. More are added when `end`, below them, is almost visible.
 */
export function useDrawn(end: Readonly<Ref<HTMLElement | null>>, total: () => number) {
  const drawn = ref(step)
  const lookAgain = useReach(end, () => {
    if (drawn.value < total()) drawn.value += step
  })
  watch(drawn, lookAgain, { flush: 'post' })
  return drawn
}
