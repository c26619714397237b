import type { Bid } from '@/api/trading/biddingCalls'
import { isSameId } from '@/utils/isSameId'

/**
 * Where prices go down they end at a limit. Once somebody stands there, the others can only join him, and
 * the lot decides among them.
 */
interface LowestLimit {
  /** The latest news from the room says so. */
  isReached: boolean
  /** 0 until it has been reached for the first time. */
  price: number
}

export const noLimit: LowestLimit = { isReached: false, price: 0 }

interface RoomNews {
  limitStatus?: number | string
  currentJpjg?: number | string
}

/** After each frame. One about the time may lack the price; an invitation must never name 0. */
export function limitAfter(
  { price }: LowestLimit,
  { limitStatus, currentJpjg }: RoomNews,
  bids: Pick<Bid, 'dqjpjg'>[],
): LowestLimit {
  if (String(limitStatus) !== '1') return { isReached: false, price }
  return { isReached: true, price: Number(currentJpjg) || price || Number(bids[0]?.dqjpjg) || 0 }
}

/** Numbers of the bidders who stand at the limit, as the bids tell: what was sent may not have arrived. */
export function holdersOf({ price }: LowestLimit, bids: Pick<Bid, 'jph' | 'dqjpjg'>[]) {
  const there = bids.filter(({ dqjpjg }) => price && Number(dqjpjg) === price)
  return [...new Set(there.map(({ jph }) => String(jph)))]
}

/** "alone": he has reached it by himself. "invited": he may join. "among": he is one of several. */
export type LimitNews = 'alone' | 'invited' | 'among'

/** What the user is told when he asks. */
export function limitNews(holders: string[], own: string | undefined): LimitNews {
  if (!holders.some((holder) => isSameId(holder, own))) return 'invited'
  return holders.length === 1 ? 'alone' : 'among'
}
