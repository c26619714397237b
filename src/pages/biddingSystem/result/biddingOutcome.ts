import { appConfig } from '@/api/client/serverAddresses'
import type { Bid, BiddingResult } from '@/api/trading/biddingCalls'
import { leadingBids } from '../biddingStanding/biddingStanding'

/** "2025-03-01 09:00", one character, the end. */
export const periodOf = (text: string | null | undefined) => ({
  start: text?.slice(0, 16),
  end: text?.slice(17),
})

export const isWinner = ({ userid }: Partial<BiddingResult>) =>
  !!userid && userid === appConfig.loginUserId()

/** What became of each bid. Where the best are equal, the lot decides among them, however they were made. */
export function withOutcome(bids: Bid[]) {
  const best = leadingBids(bids, { jpfs: 2, sfyxgmr: 0 })
  const ahead = best.size > 1 ? '摇号' : '领先'
  const told = bids.map((bid) => ({ ...bid, dqzt: best.has(bid) ? ahead : '出局' }))
  return { bids: told, leading: new Set(told.filter(({ dqzt }) => dqzt === ahead)) }
}
