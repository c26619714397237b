import type { OwnBiddingRow } from '@/api/trading/tradingListCalls'
import type { Route } from '@/app/featurePackage'
import type { QueryInput } from '@/app/pageLink'
import {
  type BiddingState,
  getBiddingState,
  getCaptionedPrice,
  getEntryForState,
  getNextStateTime,
  getRegistrationState,
} from '@/components/market/trading/biddingRules'
import { isFlagSet } from '@/utils/isFlagSet'
import { isSameId } from '@/utils/isSameId'
import { dayOf, formatDateTime, timeOfDay } from '@/utils/recordTimes'
import { canCompleteRegistration, getAllowedActions } from '../biddingStanding/allowedActions'
import { hasVouchers } from '../biddingStanding/biddingStanding'
import { paymentSentText } from '../registration/registrationFees'

type Row = Partial<OwnBiddingRow>

/** Whether the user must still sign the deal confirmation. Until the winner is known, true for every bidder. */
const mustSign = ({ isCjqrs, cjUserid }: Row, userId: string) =>
  !isFlagSet(isCjqrs) && (!cjUserid || isSameId(cjUserid, userId))

const admittedText = '恭喜您，您的报名审核已通过，请留意竞价时间。'
const notPassedText = '报名资格审核未通过!'
const mustPayText = '报名资格审核已通过，请尽快缴费并上传缴费凭证！'
const notPaidText = '未提交费用凭证，报名结束。'

/** Returns the status of the user's registration as long as it can be completed. */
function getRegistrationPrompt(row: Row) {
  const state = getRegistrationState(row.bmrJpzt)
  if (state === 'owesFees' && hasVouchers(row)) return paymentSentText
  const prompts = {
    handedIn: '您已提交报名审核，审核中，请您耐心等待审核结果。',
    qualified: mustPayText,
    refused: notPassedText,
    owesFees: mustPayText,
    admitted: admittedText,
  }
  return state ? prompts[state] : ''
}

/** Returns the status of the user's registration before the bidding starts. */
function getWaitingPrompt(row: Row) {
  const state = getRegistrationState(row.bmrJpzt)
  if (state === 'owesFees' && hasVouchers(row)) return '费用审核失败。'
  const prompts = {
    handedIn: notPassedText,
    qualified: notPaidText,
    refused: notPassedText,
    owesFees: notPaidText,
    admitted: row.jpqssjj
      ? `本次竞价将在 ${formatDateTime(row.jpqssjj)} 开始，请您留意时间`
      : admittedText,
  }
  return state ? prompts[state] : ''
}

/** Returns the status of a bidding for the user, as a sentence (`getjjtsmsg`). */
export function promptOf(row: Row, userId: string) {
  const needsSignature = mustSign(row, userId)
  const prompts: Partial<Record<BiddingState, string>> = {
    registering: getRegistrationPrompt(row),
    registrationClosed: canCompleteRegistration(row)
      ? getRegistrationPrompt(row)
      : '项目因报名人数不够，项目终止。',
    waiting: getWaitingPrompt(row),
    running: '竞价已开始，立即出价！',
    ended: '项目未定标，请您耐心等待。',
    awarding: `项目定标审核中，请您${needsSignature ? '去签订成交确认书！' : '耐心等待。'}`,
    awarded: isSameId(row.cjUserid, userId) ? '恭喜您中标！' : '很遗憾，您本次未中标。',
    failed: '项目流标。',
  }
  return getEntryForState(prompts, row.jpzt) ?? ''
}

const timeLabels: Partial<Record<BiddingState, string>> = {
  registering: '报名截止',
  registrationClosed: '竞价开始',
  waiting: '竞价开始',
  running: '竞价截止',
  ended: '竞价截止',
}

/**
 * Returns the next event of a bidding, its date and its time of day (`getjjtssj`). If the bidding has ended or was
 * cancelled for lack of bidders, it is the event that has just passed.
 */
export function timePartsOf(row: Row) {
  const wasCancelled =
    getBiddingState(row.jpzt) === 'registrationClosed' && !canCompleteRegistration(row)
  const time = wasCancelled ? row.bmjssj : getNextStateTime(row)
  const label = wasCancelled ? '报名截止' : getEntryForState(timeLabels, row.jpzt)
  return time ? [label ?? '', dayOf(time), timeOfDay(time)].filter(Boolean) : []
}

/** Returns the page that a tap on the status opens, or why the user can't open it (`toStatePage`). */
export function nextStepOf(
  row: Row,
  userId: string,
): { route: Route; query: QueryInput } | { refusal: string } | undefined {
  const { id, jpid, xmid, bmid: bmrid, xzqh } = row
  const projectIds = { id, jpid, xmid }
  const allowedActions = getAllowedActions(row, row.bmrJpzt)
  const owesFees = getRegistrationState(row.bmrJpzt) === 'owesFees'
  if (owesFees && allowedActions.pay && !hasVouchers(row))
    return { route: '/pages/biddingSystem/biddingList/pay', query: { bmrid, jpid, xzqh } }
  switch (getBiddingState(row.jpzt)) {
    case 'running':
      if (!allowedActions.bid) return { refusal: '您没有竞价资格！' }
      return { route: '/pages/biddingSystem/biddingList/bidHall', query: projectIds }
    case 'awarding':
      return mustSign(row, userId)
        ? { route: '/pages/biddingSystem/biddingList/transactSign', query: projectIds }
        : undefined
    case 'awarded':
      return { route: '/pages/biddingSystem/biddingList/bidResult', query: projectIds }
    default:
      return undefined
  }
}

export const priceOf = (row: Row) => getCaptionedPrice(row, '起拍价:', '最高价:', row.tdjydwText)
