import type { Bid } from '@/api/trading/biddingCalls'
import { isSameId } from '@/utils/isSameId'

/**
 * The lowest allowed price in `down` mode. Once a bidder has reached it, others can only match it. If any do, the
 * winner is usually drawn by lot.
 */
interface LowestLimit {
  /** Whether a bidder has reached it, according to the latest message from the room. */
  isReached: boolean
  /** 0 until it has been reached for the first time. */
  price: number
}

export const unreachedLimit: LowestLimit = { isReached: false, price: 0 }

interface LimitMessageData {
  limitStatus?: number | string
  currentJpjg?: number | string
}

/**
 * Returns the limit after a message from the room. If the message has no price, uses the known one or that of the best
 * bid, because the invitation must not show 0.
 */
export function updateLimit(
  { price }: LowestLimit,
  { limitStatus, currentJpjg }: LimitMessageData,
  bids: Pick<Bid, 'dqjpjg'>[],
): LowestLimit {
  if (String(limitStatus) !== '1') return { isReached: false, price }
  return { isReached: true, price: Number(currentJpjg) || price || Number(bids[0]?.dqjpjg) || 0 }
}

/** Returns the numbers of the bidders at the limit. Uses the bid list, because a sent bid may not have arrived. */
export function getLimitBidders({ price }: LowestLimit, bids: Pick<Bid, 'jph' | 'dqjpjg'>[]) {
  const limitBids = bids.filter(({ dqjpjg }) => price && Number(dqjpjg) === price)
  return [...new Set(limitBids.map(({ jph }) => String(jph)))]
}

/** "alone": only the user has bid the lowest price. "invited": the user hasn't. "among": the user and others have. */
export type LimitMessageType = 'alone' | 'invited' | 'among'

/** Returns which message the dialog shows to the user. */
export function getLimitMessageType(
  limitBidders: string[],
  ownNumber: string | undefined,
): LimitMessageType {
  if (!limitBidders.some((bidderNumber) => isSameId(bidderNumber, ownNumber))) return 'invited'
  return limitBidders.length === 1 ? 'alone' : 'among'
}
