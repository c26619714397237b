import dayjs from 'dayjs'
import type { Bid, Bidding, Registration } from '@/api/bidding'

type Code = number | string | undefined

/** Something is stored for one of the fees. */
const hasVouchers = ({ bmfpz, jzfpz, bzjpz }: Registration) => !!(bmfpz || jzfpz || bzjpz)

/** How a registration stands (`zt`), while the bidding is open for more or has just closed. */
const registered: Partial<Record<string, string>> = {
  1: '报名待审核',
  3: '报名失败',
  4: '立即缴费',
  5: '您已报名',
}

/** What the user can do next with a bidding, or why there is nothing to do (`getBtnText`). */
export function actionText(bidding: Partial<Bidding> | undefined) {
  const { jpzt, bmkssj, jpqssjj, bmrInfo: own = {} } = bidding ?? {}
  const standing = own.id ? registered[own.zt ?? ''] : undefined
  switch (String(jpzt ?? '')) {
    case '21':
      return bmkssj ? '等待报名' : '待公布报名时间'
    case '2':
      return standing ?? '立即报名'
    case '45':
      return standing === '立即缴费' && hasVouchers(own) ? '缴费待审核' : (standing ?? '报名结束')
    case '31':
      return jpqssjj ? '等待竞价' : '待公布竞价时间'
    case '3':
      return '立即竞价'
    case '4':
      return '已结束'
    case '41':
      return '已下架'
    case '42':
      return '已中止'
    case '43':
      return '定标审核中'
    case '44':
      return '竞价成功'
    case '46':
      return '竞价已结束'
    case '47':
      return '流标'
    default:
      return ''
  }
}

type TimeOfBidding = 'bmkssj' | 'bmjssj' | 'jpqssjj' | 'jpjssj'

const countdowns: Partial<Record<string, [prompt: string, to?: TimeOfBidding]>> = {
  21: ['距离报名时间还有', 'bmkssj'],
  2: ['距离报名结束还剩', 'bmjssj'],
  45: ['距离报名结束还剩', 'jpqssjj'],
  31: ['距离竞价开始还剩', 'jpqssjj'],
  3: ['距离竞价结束还剩', 'jpjssj'],
  4: ['剩余时间', 'jpjssj'],
  42: ['已中止'],
  44: ['剩余时间', 'bmjssj'],
  47: ['流标'],
}

/** What is counted down, and until when (`getjjtsmsg`, `getjjtssj`). Cards in lists have words of their own. */
export function countdownOf(bidding: Partial<Bidding>) {
  const [prompt = '', to] = countdowns[bidding.jpzt ?? ''] ?? []
  return { prompt, to: to && bidding[to] }
}

/** "2天3小时"; nothing for less than a minute, or where a time is missing. */
export function lengthText(start: string | undefined, end: string | undefined) {
  const minutes = dayjs(end).diff(dayjs(start), 'minute')
  if (!start || !end || !(minutes > 0)) return ''
  const parts: [number, string][] = [
    [Math.floor(minutes / 1440), '天'],
    [Math.floor(minutes / 60) % 24, '小时'],
    [minutes % 60, '分钟'],
  ]
  return parts.map(([count, unit]) => (count ? count + unit : '')).join('')
}

/** How long a bidding lasts (`calculateJpCycle`). */
export function cycleText(start: string | undefined, end: string | undefined) {
  if (!start || !end) return '时间待定'
  const milliseconds = dayjs(end).diff(dayjs(start))
  if (Number.isNaN(milliseconds)) return '时间格式错误'
  if (milliseconds <= 0) return '时间设置异常'
  return lengthText(start, end) || '少于1分钟'
}

/**
 * The leading bids among all, which come with the best first (`processBiddingRecords`). A tie leads
 * together where prices go down and nobody buys first.
 */
export function leadingBids(bids: Bid[], { jpfs, sfyxgmr }: Partial<Bidding>) {
  const [best] = bids
  const tiesLead = Number(jpfs) === 2 && String(sfyxgmr) === '0'
  return new Set(
    bids.filter((bid) => bid === best || (tiesLead && Number(bid.dqjpjg) === Number(best?.dqjpjg))),
  )
}

const priceCaptions: Partial<Record<string, string>> = {
  21: '挂牌底价:',
  2: '挂牌底价:',
  31: '挂牌底价:',
  41: '挂牌底价:',
  42: '挂牌底价:',
  3: '当前价:',
  4: '当前价:',
  43: '当前价:',
  44: '成交价:',
}

/** The price that counts now. A running bidding shows its current price even where that is zero. */
export function priceNow({ jpzt, dqjpjg, qsjpjg, jgdwText }: Partial<Bidding>) {
  const state = Number(jpzt)
  // Before the first bid the server may send a null.
  const isThere = typeof dqjpjg === 'number' || typeof dqjpjg === 'string'
  const current = state === 44 || (state === 3 && isThere)
  return {
    caption: priceCaptions[jpzt ?? ''] ?? '价格：',
    price: current ? dqjpjg : qsjpjg,
    unit: jgdwText || '元',
  }
}

/** While a bidding runs, nobody learns who bids. */
export const isLive = (jpzt: Code) => Number(jpzt) === 3

export const hiddenNumber = '*****'
