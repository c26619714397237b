import { computed, type ShallowRef, shallowRef } from 'vue'
import type { Bid } from '@/api/trading/biddingCalls'
import type { RoomFrame } from './bidRoom'
import type { HallFacts } from './hallFacts'
import { holdersOf, limitAfter, type LimitNews, limitNews, noLimit } from './lowestLimit'

/** Where prices go down: who stands at the lowest one, and what the user is told of it. */
export function useLowestLimit(
  facts: ShallowRef<HallFacts | undefined>,
  bids: Readonly<ShallowRef<Bid[]>>,
) {
  const limit = shallowRef(noLimit)
  /** What he is being told. He accepts the price that it names, whatever the room tells meanwhile. */
  const told = shallowRef<{ news: LimitNews; price: number }>()
  const own = computed(() => facts.value?.bidding.bmrInfo?.jph)
  const isDown = computed(() => facts.value?.mode === 'down')
  /** Nobody can go lower; who has not yet, can only join. */
  const isReached = computed(() => isDown.value && limit.value.isReached)
  const holders = computed(() => (isDown.value ? holdersOf(limit.value, bids.value) : []))
  const standsThere = computed(() => limitNews(holders.value, own.value) !== 'invited')

  return {
    told,
    isReached,
    holders,
    standsThere,
    price: computed(() => limit.value.price),
    hear: (frame: NonNullable<RoomFrame['data']>) =>
      (limit.value = limitAfter(limit.value, frame, bids.value)),
    tell: () =>
      (told.value = { news: limitNews(holders.value, own.value), price: limit.value.price }),
    close: () => (told.value = undefined),
  }
}
