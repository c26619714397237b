import type { Bid } from '@/api/trading/biddingCalls'
import { isSameId } from '@/utils/isSameId'

/**
 * The lowest allowed price in `down` mode. Once a bidder has reached it, others can only match it, and the winner is
 * drawn by lot.
 */
interface LowestLimit {
  /** According to the latest message from the room. */
  isReached: boolean
  /** 0 until it has been reached for the first time. */
  price: number
}

export const noLimit: LowestLimit = { isReached: false, price: 0 }

interface RoomNews {
  limitStatus?: number | string
  currentJpjg?: number | string
}

/**
 * Updates the limit after each message. If a message has no price, keeps the known one: the invitation must never show
 * 0.
 */
export function limitAfter(
  { price }: LowestLimit,
  { limitStatus, currentJpjg }: RoomNews,
  bids: Pick<Bid, 'dqjpjg'>[],
): LowestLimit {
  if (String(limitStatus) !== '1') return { isReached: false, price }
  return { isReached: true, price: Number(currentJpjg) || price || Number(bids[0]?.dqjpjg) || 0 }
}

/** Returns the numbers of the bidders at the limit. Based on the bid list, because a sent bid may not have arrived. */
export function holdersOf({ price }: LowestLimit, bids: Pick<Bid, 'jph' | 'dqjpjg'>[]) {
  const limitBids = bids.filter(({ dqjpjg }) => price && Number(dqjpjg) === price)
  return [...new Set(limitBids.map(({ jph }) => String(jph)))]
}

/** "alone": only the user has bid the lowest price. "invited": only others have. "among": the user and others have. */
export type LimitNews = 'alone' | 'invited' | 'among'

/** Returns which message the dialog shows the user. */
export function limitNews(holders: string[], own: string | undefined): LimitNews {
  if (!holders.some((holder) => isSameId(holder, own))) return 'invited'
  return holders.length === 1 ? 'alone' : 'among'
}
