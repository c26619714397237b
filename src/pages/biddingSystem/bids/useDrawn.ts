import { type Ref, ref, watch } from 'vue'
import { useReach } from '@/components/page/useFrame'

/** How many of the bids are drawn: a hot bidding has thousands. More follow when `end`, below them, comes in reach. */
export function useDrawn(end: Readonly<Ref<HTMLElement | null>>, total: () => number) {
  const drawn = ref(100)
  const lookAgain = useReach(end, () => {
    if (drawn.value < total()) drawn.value += 100
  })
  watch(drawn, lookAgain, { flush: 'post' })
  return drawn
}
