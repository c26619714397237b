import { ownUserId } from '@/api/client/whoAsks'
import type { Bid, BiddingResult } from '@/api/trading/biddingCalls'
import { isSameId } from '@/utils/isSameId'
import { minuteOf, type RecordTime } from '@/utils/recordTimes'
import { leadingBids } from '../biddingStanding/biddingStanding'

/** Splits a period such as "2025-03-01 09:00~2025-03-01 17:30:00"; some records have only the start. */
export function periodOf(period: RecordTime) {
  const [start = period, end] = String(period ?? '').match(/\d+-\d+-\d+ [\d:]+/g) ?? []
  return { start: minuteOf(start), end }
}

export const isWinner = ({ userid }: Partial<BiddingResult>) => isSameId(userid, ownUserId())

/**
 * Adds the outcome of each bid. Equal best bids are decided by lot in every bidding mode, unless one of the bidders has
 * priority.
 */
export function withOutcome(bids: Bid[]) {
  const equal = leadingBids(bids, { jpfs: 2, sfyxgmr: 0 })
  const first = [...equal].find(({ sfyxgmrFlag }) => sfyxgmrFlag)
  const best = first ? new Set([first]) : equal
  const ahead = best.size > 1 ? '摇号' : '领先'
  const told = bids.map((bid) => ({ ...bid, dqzt: best.has(bid) ? ahead : '出局' }))
  return { bids: told, leading: new Set(told.filter(({ dqzt }) => dqzt === ahead)) }
}
