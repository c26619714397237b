import { type Code } from '@/api/client/recordTypes'
import {
  type Bidding,
  type BiddingRules,
  getBidding,
  getBiddingRules,
  getRegistrants,
} from '@/api/trading/biddingCalls'
import { getTradingProject, type TradingProject } from '@/api/trading/tradingProjectCalls'
import { biddingState } from '@/components/market/trading/biddingRules'
import { isFlagSet } from '@/utils/isFlagSet'
import { isSameId } from '@/utils/isSameId'
import { type HallMode, hallMode } from './bidAmounts'

/** Data of a bid hall as loaded. Live bids and the remaining time are kept separately. */
export interface HallFacts {
  project: TradingProject
  bidding: Bidding
  mode: HallMode
  /** `basePrice`: the start price, or in `once` mode the lowest allowed bid. */
  basePrice: number
  step: number
  /** Late bids prolong the bidding. */
  isProlonged: boolean
  delays: Delays
  /** Text for `once` mode: how bids are judged. */
  rulesText: string
  /** The user has priority at an equal price. */
  isFirstBuyer: boolean
}

export interface Delays {
  count: number
  text: string
}

export const delaysOf = (count: Code | undefined, text: Code | undefined): Delays => ({
  count: Number(count) || 0,
  text: String(text ?? ''),
})

/** Whether a bidding is neither upcoming nor running. */
export const isPast = (jpzt: Code | undefined) =>
  !['announced', 'registering', 'registrationClosed', 'waiting', 'running'].includes(
    biddingState(jpzt) ?? '',
  )

export async function loadDelays(jpid: string) {
  const { data } = (await getBiddingRules({ jpid }).catch(() => undefined)) ?? {}
  return data ? delaysOf(data.delayNumber, data.delayTime) : undefined
}

/** Loads everything except the bids. Fails if any part is missing, because bidding would be unsafe. */
export async function loadHall({ id, jpid }: { id: string; jpid: string }) {
  const replies = await Promise.all([
    getBidding(jpid),
    getBiddingRules({ jpid }),
    getTradingProject(id),
    getRegistrants({ jpid }),
  ])
  const [bidding, rules, project, registrants] = replies
  const failedReply = replies.find(({ code }) => code !== 200)
  if (failedReply || !bidding.data || !rules.data || !project.data)
    return { ...(failedReply ?? bidding), data: null }
  // Without its rules the hall would accept a bid of 0.
  if (!rules.data.jjgzdata?.length) return { ...rules, code: 500, data: null }
  const own = bidding.data.bmrInfo?.jph
  const ownRow = registrants.data?.rows.find(({ jph }) => isSameId(jph, own))
  const facts: HallFacts = {
    project: project.data,
    bidding: bidding.data,
    ...termsOf(bidding.data, rules.data),
    isFirstBuyer: isFlagSet(ownRow?.sfyxgmr),
  }
  return { ...bidding, data: facts }
}

function termsOf({ jpfs, bmxz }: Bidding, { jjgzdata, delayNumber, delayTime }: BiddingRules) {
  const rule = (place: number) => jjgzdata?.[place]?.value
  const mode = hallMode(jpfs)
  return {
    mode,
    basePrice: Number(rule(mode === 'once' ? 3 : 2)) || 0,
    step: Number(rule(3)) || 0,
    // Only 0 means no extensions; the server may send a description instead of a number.
    isProlonged: Number(rule(4) ?? NaN) !== 0,
    delays: delaysOf(delayNumber, delayTime),
    rulesText: String(rule(7) || bmxz || ''),
  }
}
