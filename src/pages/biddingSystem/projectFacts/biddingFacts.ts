import type { Bidding } from '@/api/trading/biddingCalls'
import type { Deal, TradingProject } from '@/api/trading/tradingProjectCalls'
import { bidModes } from '@/utils/bidModes'
import { isFlagSet } from '@/utils/isFlagSet'
import { formatDateTime } from '@/utils/recordTimes'
import { cycleText } from '../biddingStanding/biddingStanding'
import {
  createSection,
  type DictionaryEntries,
  type Fact,
  type Format,
  inUnit,
  type Section,
  textOrDash,
} from './factSections'

type Facts = Fact<Partial<Bidding>>[]
type BiddingFormat = Format<Partial<Bidding>>

const inYuan = inUnit('元')
const inPriceUnit: BiddingFormat = (value, { jgdwText }) => inUnit(jgdwText || '元')(value)

const feeIfRequired =
  (flag: 'sfjnbzj' | 'sfbmf'): BiddingFormat =>
  (value, bidding) =>
    isFlagSet(bidding[flag]) ? inYuan(value) : '不需要'
/** The fee may be text, such as "按成交价的1%收取". */
function formatAttestationFee(value: unknown) {
  if (!value) return '不需要'
  const text = textOrDash(value)
  return Number.isNaN(Number(text)) ? text : inYuan(text)
}
const formatMinBidders = (value: unknown) =>
  value ? `${textOrDash(value)}人或${textOrDash(value)}以上报名成功` : '-'

const biddingMethod: Fact<Partial<Bidding>> = [
  '竞价方式',
  'jjfs',
  (value) => ({ 1: '线上竞价', 2: '线下竞价' })[Number(value)] ?? '-',
]
const facts: Facts = [
  ['竞价编号', 'jpid'],
  ['竞价模式', 'jpfs', (value) => bidModes[Number(value)] ?? '-'],
  ['竞价周期', 'jpqssjj', (_, { jpqssjj, jpjssj }) => cycleText(jpqssjj, jpjssj)],
  ['延迟机制', 'delayPeriod', inUnit('分钟')],
  ['竞价底价', 'qsjpjg', inPriceUnit],
  ['保证金', 'bzj', feeIfRequired('sfjnbzj')],
  ['报名费', 'bmf', feeIfRequired('sfbmf')],
  ['鉴证服务费', 'jzf', formatAttestationFee],
  ['加价幅度', 'bidIncrement', inPriceUnit],
  biddingMethod,
  ['开标条件', 'bmrsyq', formatMinBidders],
  ['优先购买权人', 'yxgmrText', (value) => (value ? textOrDash(value) : '无')],
  ['报名条件', 'btj'],
  ['报名须知', 'bmxz'],
  ['报名材料说明', 'yq'],
]

/** The terms of a bidding (`createBiddingInfo`). */
export function biddingSections(bidding: Partial<Bidding>): Section[] {
  // If each user bids only once, no bid can extend the bidding.
  const visibleFacts = facts.filter(
    ([label]) => !(label === '延迟机制' && Number(bidding.jpfs) === 3),
  )
  // An offline bidding shows "竞价方式" first.
  const isOffline = Number(bidding.jjfs) === 2
  const orderedFacts = isOffline
    ? [biddingMethod, ...visibleFacts.filter((fact) => fact !== biddingMethod)]
    : visibleFacts
  return [createSection('竞价信息', orderedFacts, bidding, {} as DictionaryEntries)]
}

/** Formats amounts from 10,000 in "万" (`formatWan`). */
export const inWan = (amount: unknown) =>
  typeof amount !== 'number'
    ? '-'
    : amount < 10_000
      ? String(amount)
      : // Of whole cents: 10002.74 / 10000 is 1.0002739999999999.
        `${Math.round(amount * 100) / 1_000_000}万`

/** Returns the result of a bidding; empty if there is no deal (`createCjggInfo`). */
export function dealSections(
  deal: Deal | undefined,
  project: TradingProject,
  { jpjssj, cjjg, jgdwText = '' }: Partial<Bidding>,
): Section[] {
  if (!deal) return []
  const createLine = (label: string, value: unknown, text = value) => ({
    label,
    text: value ? String(text as string) : '-',
  })
  const lines = [
    createLine('成交日期', formatDateTime(jpjssj)),
    createLine('成交价格', cjjg, inWan(cjjg) + jgdwText),
    createLine('交易面积', project.zmj, `${project.zmj}${project.zmjUnitText ?? ''}`),
    createLine('流转期限', deal.lzqx),
    createLine('受让方名称', deal.lrfmc),
    createLine('受让方证件号', deal.sfzhm),
    createLine('受让方地址', deal.lrfdz),
  ]
  return [{ title: '结果公告', lines }]
}
