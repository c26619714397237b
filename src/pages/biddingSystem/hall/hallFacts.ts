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
import { isSameId } from '@/utils/isSameId'
import { isSet } from '@/utils/isSet'
import { type HallMode, hallMode } from './bidAmounts'

/** What a hall is about. Bids and their time go on changing beside it. */
export interface HallFacts {
  project: TradingProject
  bidding: Bidding
  mode: HallMode
  /** `floor`: the start price; the least allowed where everybody quotes once. */
  floor: number
  step: number
  /** Late bids prolong the bidding. */
  isProlonged: boolean
  delays: Delays
  /** How a single quote is judged. */
  method: string
  /** The user buys first at the same price. */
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

/** Anything but a bidding that is still to come, or runs. */
export const isPast = (jpzt: Code | undefined) =>
  !['announced', 'registering', 'registrationClosed', 'waiting', 'running'].includes(
    biddingState(jpzt) ?? '',
  )

export async function loadDelays(jpid: string) {
  const { data } = (await getBiddingRules({ jpid }).catch(() => undefined)) ?? {}
  return data ? delaysOf(data.delayNumber, data.delayTime) : undefined
}

/** Loads all but the bids; without one of its parts nobody could bid soundly. */
export async function loadHall({ id, jpid }: { id: string; jpid: string }) {
  const replies = await Promise.all([
    getBidding(jpid),
    getBiddingRules({ jpid }),
    getTradingProject(id),
    getRegistrants({ jpid }),
  ])
  const [bidding, rules, project, registrants] = replies
  const refused = replies.find(({ code }) => code !== 200)
  if (refused || !bidding.data || !rules.data || !project.data)
    return { ...(refused ?? bidding), data: null }
  // Without its rules the hall would accept a bid of 0.
  if (!rules.data.jjgzdata?.length) return { ...rules, code: 500, data: null }
  const own = bidding.data.bmrInfo?.jph
  const ownRow = registrants.data?.rows.find(({ jph }) => isSameId(jph, own))
  const facts: HallFacts = {
    project: project.data,
    bidding: bidding.data,
    ...termsOf(bidding.data, rules.data),
    isFirstBuyer: isSet(ownRow?.sfyxgmr),
  }
  return { ...bidding, data: facts }
}

function termsOf({ jpfs, bmxz }: Bidding, { jjgzdata, delayNumber, delayTime }: BiddingRules) {
  const rule = (place: number) => jjgzdata?.[place]?.value
  const mode = hallMode(jpfs)
  return {
    mode,
    floor: Number(rule(mode === 'once' ? 3 : 2)) || 0,
    step: Number(rule(3)) || 0,
    // Only a plain 0 says that nothing prolongs it; the server may tell the way in words.
    isProlonged: Number(rule(4) ?? NaN) !== 0,
    delays: delaysOf(delayNumber, delayTime),
    method: String(rule(7) || bmxz || ''),
  }
}
