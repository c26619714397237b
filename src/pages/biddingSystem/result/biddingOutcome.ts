import { getOwnUserId } from '@/api/client/callsWithLogin'
import type { Bid, BiddingResult } from '@/api/trading/biddingCalls'
import { isSameId } from '@/utils/isSameId'
import { formatToMinute, type RecordTime } from '@/utils/recordTimes'
import { getLeadingBids } from '../biddingStanding/biddingStanding'

/** Splits a period such as "2025-03-01 09:00~2025-03-01 17:30:00"; some records have only the start. */
export function splitPeriod(period: RecordTime) {
  const [start = period, end] = String(period ?? '').match(/\d+-\d+-\d+ [\d:]+/g) ?? []
  return { start: formatToMinute(start), end }
}

export const isWinner = ({ userid }: Partial<BiddingResult>) => isSameId(userid, getOwnUserId())

/**
 * Adds the outcome of each bid. Equal best bids are decided by lot in every bidding mode, unless one of the bidders has
 * priority.
 */
export function addOutcomes(bids: Bid[]) {
  const tiedBids = getLeadingBids(bids, { jpfs: 2, sfyxgmr: 0 })
  const priorityBid = [...tiedBids].find(({ sfyxgmrFlag }) => sfyxgmrFlag)
  const winningBids = priorityBid ? new Set([priorityBid]) : tiedBids
  const leadingLabel = winningBids.size > 1 ? '摇号' : '领先'
  const bidsWithOutcome = bids.map((bid) => ({
    ...bid,
    dqzt: winningBids.has(bid) ? leadingLabel : '出局',
  }))
  return {
    bids: bidsWithOutcome,
    leadingBids: new Set(bidsWithOutcome.filter(({ dqzt }) => dqzt === leadingLabel)),
  }
}
