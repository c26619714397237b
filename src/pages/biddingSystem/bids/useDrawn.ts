import { type Ref, ref, watch } from 'vue'
import { useReach } from '@/components/page/useFrame'

/** Some screens full. In a hot bidding the phone lays all of them out anew for each bid. */
const step = 30

/** How many of the bids are drawn: there may be thousands. More follow when `end`, below them, comes in reach. */
export function useDrawn(end: Readonly<Ref<HTMLElement | null>>, total: () => number) {
  const drawn = ref(step)
  const lookAgain = useReach(end, () => {
    if (drawn.value < total()) drawn.value += step
  })
  watch(drawn, lookAgain, { flush: 'post' })
  return drawn
}
