import type { OwnBiddingRow } from '@/api/trading/tradingListCalls'
import type { Route } from '@/app/featurePackage'
import type { QueryInput } from '@/app/pageLink'
import {
  type BiddingState,
  biddingState,
  entryForState,
  nextTime,
  priceWithCaption,
  registrationState,
} from '@/components/market/trading/biddingRules'
import { isFlagSet } from '@/utils/isFlagSet'
import { isSameId } from '@/utils/isSameId'
import { dayOf, formatDateTime, timeOfDay } from '@/utils/recordTimes'
import { hasVouchers } from '../biddingStanding/biddingStanding'

type Row = Partial<OwnBiddingRow>

/** Whether the user still has to sign the deal confirmation. Until the winner is known, it may be any bidder. */
const mustSign = ({ isCjqrs, cjUserid }: Row, userId: string) =>
  !isFlagSet(isCjqrs) && (!cjUserid || isSameId(cjUserid, userId))

const admittedText = '恭喜您，您的报名审核已通过，请留意竞价时间。'
const notPassedText = '报名资格审核未通过!'
const mustPayText = '报名资格审核已通过，请尽快缴费并上传缴费凭证！'
const notPaidText = '未提交费用凭证，报名结束。'

/** Returns the status text while registration is open. */
function registrationPrompt(row: Row) {
  const state = registrationState(row.bmrJpzt)
  if (state === 'owesFees' && hasVouchers(row))
    return '您已上传缴费凭证，审核中，请您耐心等待审核结果。'
  const prompts = {
    handedIn: '您已提交报名审核，审核中，请您耐心等待审核结果。',
    qualified: mustPayText,
    refused: notPassedText,
    owesFees: mustPayText,
    admitted: admittedText,
  }
  return state ? prompts[state] : ''
}

/** Returns the status text before the bidding starts. */
function waitingPrompt(row: Row) {
  const state = registrationState(row.bmrJpzt)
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

/** Returns the status of the user's registration as a sentence (`getjjtsmsg`). */
export function promptOf(row: Row, userId: string) {
  const needsSignature = mustSign(row, userId)
  const prompts: Partial<Record<BiddingState, string>> = {
    registering: registrationPrompt(row),
    registrationClosed: '项目因报名人数不够，项目终止。',
    waiting: waitingPrompt(row),
    running: '竞价已开始，立即出价！',
    ended: '项目未定标，请您耐心等待。',
    awarding: `项目定标审核中，请您${needsSignature ? '去签订成交确认书！' : '耐心等待。'}`,
    awarded: isSameId(row.cjUserid, userId) ? '恭喜您中标！' : '很遗憾，您本次未中标。',
    failed: '项目流标。',
  }
  return entryForState(prompts, row.jpzt) ?? ''
}

const timeLabels: Partial<Record<BiddingState, string>> = {
  registering: '报名截止',
  registrationClosed: '报名截止',
  waiting: '竞价开始',
  running: '竞价截止',
  ended: '竞价截止',
}

/**
 * Returns the time that matters in the current state (`getjjtssj`), in parts that don't wrap. Once registration has
 * closed: its closing time.
 */
export function timeOf(row: Row) {
  const time = biddingState(row.jpzt) === 'registrationClosed' ? row.bmjssj : nextTime(row)
  return time
    ? [entryForState(timeLabels, row.jpzt) ?? '', dayOf(time), timeOfDay(time)].filter(Boolean)
    : []
}

/** Returns the page that a tap on the status opens, or why it can't (`toStatePage`). */
export function stepOf(
  row: Row,
  userId: string,
): { route: Route; query: QueryInput } | { refusal: string } | undefined {
  const { id, jpid, xmid, bmid: bmrid, xzqh } = row
  const key = { id, jpid, xmid }
  const registration = registrationState(row.bmrJpzt)
  switch (biddingState(row.jpzt)) {
    case 'running':
      if (registration !== 'admitted') return { refusal: '您没有竞价资格！' }
      return { route: '/pages/biddingSystem/biddingList/bidHall', query: key }
    case 'registering':
      if (registration !== 'owesFees' || hasVouchers(row)) return undefined
      return { route: '/pages/biddingSystem/biddingList/pay', query: { bmrid, jpid, xzqh } }
    case 'awarding':
      return mustSign(row, userId)
        ? { route: '/pages/biddingSystem/biddingList/transactSign', query: key }
        : undefined
    case 'awarded':
      return { route: '/pages/biddingSystem/biddingList/bidResult', query: key }
    default:
      return undefined
  }
}

export const priceOf = (row: Row) => priceWithCaption(row, '起拍价:', '最高价:', row.tdjydwText)
