import { type StringOrNumber } from '@/api/client/recordTypes'
import {
  type Bidding,
  type BiddingRules,
  getBidding,
  getBiddingRules,
  getRegistrants,
} from '@/api/trading/biddingCalls'
import { getTradingProject, type TradingProject } from '@/api/trading/tradingProjectCalls'
import { getBiddingState } from '@/components/market/trading/biddingRules'
import { isFlagSet } from '@/utils/isFlagSet'
import { isSameId } from '@/utils/isSameId'
import { getHallMode, type HallMode } from './bidAmounts'

/** Data of a bid hall as loaded. Live bids and the remaining time are kept separately. */
export interface HallFacts {
  project: TradingProject
  bidding: Bidding
  mode: HallMode
  /** Start price, or in `once` mode the lowest allowed bid. */
  basePrice: number
  step: number
  /** Whether late bids extend the bidding. */
  canBeExtended: boolean
  extensions: Extensions
  /** Text for `once` mode that describes which bid wins. */
  rulesText: string
  /** The user has priority at an equal price. */
  hasPriority: boolean
}

/** Extensions of a bidding so far. */
export interface Extensions {
  count: number
  /** Length of each, such as "每轮5分钟". */
  text: string
}

export const toExtensions = (
  count: StringOrNumber | undefined,
  text: StringOrNumber | undefined,
): Extensions => ({
  count: Number(count) || 0,
  text: String(text ?? ''),
})

/** Whether a bidding is neither upcoming nor running. Also true if the state is unknown. */
export const isPast = (jpzt: StringOrNumber | undefined) =>
  !['announced', 'registering', 'registrationClosed', 'waiting', 'running'].includes(
    getBiddingState(jpzt) ?? '',
  )

export async function loadExtensions(jpid: string) {
  const { data } = (await getBiddingRules({ jpid }).catch(() => undefined)) ?? {}
  return data ? toExtensions(data.delayNumber, data.delayTime) : undefined
}

/**
 * Loads everything except the bids. Returns no data or throws if a request fails, or if the bidding, its rules or the
 * project are missing, because bidding would be unsafe.
 */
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
  const ownNumber = bidding.data.bmrInfo?.jph
  const ownRegistrant = registrants.data?.rows.find(({ jph }) => isSameId(jph, ownNumber))
  const facts: HallFacts = {
    project: project.data,
    bidding: bidding.data,
    ...getTerms(bidding.data, rules.data),
    hasPriority: isFlagSet(ownRegistrant?.sfyxgmr),
  }
  return { ...bidding, data: facts }
}

function getTerms({ jpfs, bmxz }: Bidding, { jjgzdata, delayNumber, delayTime }: BiddingRules) {
  const getRuleValue = (index: number) => jjgzdata?.[index]?.value
  const mode = getHallMode(jpfs)
  return {
    mode,
    basePrice: Number(getRuleValue(mode === 'once' ? 3 : 2)) || 0,
    step: Number(getRuleValue(3)) || 0,
    // 0 means no extensions. Otherwise, the server may send a description instead of a number.
    canBeExtended: Number(getRuleValue(4) ?? NaN) !== 0,
    extensions: toExtensions(delayNumber, delayTime),
    rulesText: String(getRuleValue(7) || bmxz || ''),
  }
}
