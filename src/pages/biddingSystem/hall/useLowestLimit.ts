import { computed, type ShallowRef, shallowRef } from 'vue'
import type { Bid } from '@/api/trading/biddingCalls'
import type { RoomFrame } from './bidRoom'
import type { HallFacts } from './hallFacts'
import { holdersOf, limitAfter, type LimitNews, limitNews, noLimit } from './lowestLimit'

/** The lowest allowed price in `down` mode: who has bid it, and which message the user sees about it. */
export function useLowestLimit(
  facts: ShallowRef<HallFacts | undefined>,
  bids: Readonly<ShallowRef<Bid[]>>,
) {
  const limit = shallowRef(noLimit)
  /** Content of the open dialog. Accepting it bids the price shown, even if the room sends another one meanwhile. */
  const told = shallowRef<{ messageType: LimitNews; price: number }>()
  const own = computed(() => facts.value?.bidding.bmrInfo?.jph)
  const isDown = computed(() => facts.value?.mode === 'down')
  /** No lower bid is possible: other bidders can only match the price. */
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
      (told.value = { messageType: limitNews(holders.value, own.value), price: limit.value.price }),
    close: () => (told.value = undefined),
  }
}
