import type { Bid, Bidding, Registration } from '@/api/trading/biddingCalls'
import {
  type BiddingState,
  getBiddingState,
  getCaptionedPrice,
  getEntryForState,
  getNextStateTime,
  getRegistrationState,
  type RegistrationState,
} from '@/components/market/trading/biddingRules'
import { type RecordTime, toTimestamp } from '@/utils/recordTimes'
import { canCompleteRegistration } from './allowedActions'

/** Whether a payment voucher is stored for at least one fee. */
export const hasVouchers = ({
  bmfpz,
  jzfpz,
  bzjpz,
}: Pick<Registration, 'bmfpz' | 'jzfpz' | 'bzjpz'>) => !!(bmfpz || jzfpz || bzjpz)

/** Button labels that ask the user to act. Any other label only describes the current state. */
export const userActionLabels = { register: '立即报名', pay: '立即缴费', bid: '立即竞价' } as const

/** Texts for the state of the user's registration, as long as it can be completed. */
const registrationTexts: Partial<Record<RegistrationState, string>> = {
  handedIn: '报名待审核',
  refused: '报名失败',
  owesFees: userActionLabels.pay,
  admitted: '您已报名',
}

/** Returns the label of a bidding's button: the next action or the current state (`getBtnText`). */
export function getActionText(bidding: Partial<Bidding> | undefined) {
  const { jpzt, bmkssj, jpqssjj, bmrInfo: ownRegistration = {} } = bidding ?? {}
  const registration = getRegistrationState(ownRegistration.zt)
  const registrationText =
    ownRegistration.id && registration ? registrationTexts[registration] : undefined
  function getTextAfterClosing() {
    if (!registrationText || !canCompleteRegistration(bidding ?? {})) return '报名结束'
    const isPaymentSent = registrationText === userActionLabels.pay && hasVouchers(ownRegistration)
    return isPaymentSent ? '缴费待审核' : registrationText
  }
  const texts: Record<BiddingState, string> = {
    announced: bmkssj ? '等待报名' : '待公布报名时间',
    registering: registrationText ?? userActionLabels.register,
    registrationClosed: getTextAfterClosing(),
    waiting: jpqssjj ? '等待竞价' : '待公布竞价时间',
    running: userActionLabels.bid,
    ended: '已结束',
    withdrawn: '已下架',
    suspended: '已中止',
    awarding: '定标审核中',
    awarded: '竞价成功',
    finished: '竞价已结束',
    failed: '流标',
  }
  return getEntryForState(texts, jpzt) ?? ''
}

const countdownLabels: Partial<Record<BiddingState, string>> = {
  announced: '距离报名时间还有',
  registering: '距离报名结束还剩',
  registrationClosed: '距离竞价开始还剩',
  waiting: '距离竞价开始还剩',
  running: '距离竞价结束还剩',
  ended: '剩余时间',
  suspended: '已中止',
  awarded: '剩余时间',
  failed: '流标',
}

/** Returns the label and the end time of the countdown (`getjjtsmsg`, `getjjtssj`). */
export const getCountdown = (bidding: Partial<Bidding>) => ({
  label: getEntryForState(countdownLabels, bidding.jpzt) ?? '',
  // After an award, this time has passed, so the countdown shows 0.
  endTime: getBiddingState(bidding.jpzt) === 'awarded' ? bidding.bmjssj : getNextStateTime(bidding),
})

/** Returns a duration as "2天3小时"; empty below a minute or if a time is missing. */
export function formatDuration(start: RecordTime, end: RecordTime) {
  const minutes = Math.floor((toTimestamp(end) - toTimestamp(start)) / 60_000)
  if (!(minutes > 0)) return ''
  const parts: [number, string][] = [
    [Math.floor(minutes / 1440), '天'],
    [Math.floor(minutes / 60) % 24, '小时'],
    [minutes % 60, '分钟'],
  ]
  return parts.map(([count, unit]) => (count ? count + unit : '')).join('')
}

/** Returns the duration of a bidding as text, or why it is unknown (`calculateJpCycle`). */
export function formatBiddingDuration(start: RecordTime, end: RecordTime) {
  if (!start || !end) return '时间待定'
  const milliseconds = toTimestamp(end) - toTimestamp(start)
  if (Number.isNaN(milliseconds)) return '时间格式错误'
  if (milliseconds <= 0) return '时间设置异常'
  return formatDuration(start, end) || '少于1分钟'
}

/**
 * Returns the leading bids; `bids` is sorted best first. Equal bids lead together if prices go down and no bidder has a
 * priority right to buy (`processBiddingRecords`).
 */
export function getLeadingBids(bids: Bid[], { jpfs, sfyxgmr }: Partial<Bidding>) {
  const [bestBid] = bids
  const canShareLead = Number(jpfs) === 2 && String(sfyxgmr) === '0'
  return new Set(
    bids.filter(
      (bid) => bid === bestBid || (canShareLead && Number(bid.dqjpjg) === Number(bestBid?.dqjpjg)),
    ),
  )
}

/** Returns the price to show in a bidding's current state, with its caption and unit. */
export const getCaptionedCurrentPrice = (bidding: Partial<Bidding>) =>
  getCaptionedPrice(bidding, '挂牌底价:', '当前价:', bidding.jgdwText)

/** Whether a bidding is running: bidders must then stay anonymous. Also true if the state is unknown. */
export const isLive = ({ jpzt }: Pick<Bidding, 'jpzt'>) =>
  (getBiddingState(jpzt) ?? 'running') === 'running'

/** Shown instead of the number of an anonymous bidder. */
export const maskedBidderNumber = '*****'
