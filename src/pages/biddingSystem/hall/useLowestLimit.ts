import { computed, ref, type ShallowRef, shallowRef } from 'vue'
import type { Bid } from '@/api/trading/biddingCalls'
import type { RoomFrame } from './bidRoom'
import type { HallFacts } from './hallFacts'
import { limitAfter, limitClosed, type LimitNews, limitNews, noLimit } from './lowestLimit'

/** Where prices go down: who stands at the lowest one, and what the user is told of it. */
export function useLowestLimit(facts: ShallowRef<HallFacts | undefined>) {
  const limit = shallowRef(noLimit)
  const news = ref<LimitNews>()
  const own = () => facts.value?.bidding.bmrInfo?.jph
  /** Nobody can go lower; who has not yet, can only join. */
  const isReached = computed(() => facts.value?.mode === 'down' && limit.value.isReached)

  function hear(frame: NonNullable<RoomFrame['data']>, bids: Bid[]) {
    limit.value = limitAfter(limit.value, frame, bids, own())
  }

  const tell = () => (news.value = limitNews(limit.value))

  /** Instead of bidding he is told what he can do. */
  function tellBidder() {
    limit.value = { ...limit.value, isOwn: true }
    tell()
  }

  function close() {
    if (!news.value) return
    news.value = undefined
    limit.value = limitClosed(limit.value, own())
  }

  /** From now on he is told how many stand there, and accepts nothing twice. */
  function joined() {
    limit.value = { ...limit.value, hasAnswered: true, hasJoined: true }
  }

  return { limit, news, isReached, hear, tell, tellBidder, close, joined }
}
