import type { StringOrNumber } from '@/api/client/recordTypes'
import type { Bidding } from '@/api/trading/biddingCalls'
import type { Deal, TradingProject } from '@/api/trading/tradingProjectCalls'
import { getAreaUnit } from '@/components/market/trading/projectCardTexts'
import { bidModes } from '@/utils/bidModes'
import { isFlagSet } from '@/utils/isFlagSet'
import { formatDateTime } from '@/utils/recordTimes'
import { formatBiddingDuration } from '../biddingStanding/biddingStanding'
import { formatFee } from '../registration/registrationFees'
import {
  createSection,
  createUnitFormat,
  type DictionaryEntries,
  type Fact,
  type Format,
  formatOrDash,
  type Section,
} from './factSections'

type Facts = Fact<Partial<Bidding>>[]
type BiddingFormat = Format<Partial<Bidding>>

const formatInPriceUnit: BiddingFormat = (value, { jgdwText }) =>
  createUnitFormat(jgdwText || '元')(value)

const createFeeFormat =
  (flag: 'sfjnbzj' | 'sfbmf'): BiddingFormat =>
  (value, bidding) =>
    isFlagSet(bidding[flag]) ? formatFee(value as StringOrNumber | undefined) : '不需要'
const formatAttestationFee = (value: unknown) =>
  value ? formatFee(value as StringOrNumber) : '不需要'
const formatMinBidders = (value: unknown) =>
  value ? `${formatOrDash(value)}人或${formatOrDash(value)}以上报名成功` : '-'

const biddingMethod: Fact<Partial<Bidding>> = [
  '竞价方式',
  'jjfs',
  (value) => ({ 1: '线上竞价', 2: '线下竞价' })[Number(value)] ?? '-',
]
const biddingFacts: Facts = [
  ['竞价编号', 'jpid'],
  ['竞价模式', 'jpfs', (value) => bidModes[Number(value)] ?? '-'],
  ['竞价周期', 'jpqssjj', (_, { jpqssjj, jpjssj }) => formatBiddingDuration(jpqssjj, jpjssj)],
  ['延迟机制', 'delayPeriod', createUnitFormat('分钟')],
  ['竞价底价', 'qsjpjg', formatInPriceUnit],
  ['保证金', 'bzj', createFeeFormat('sfjnbzj')],
  ['报名费', 'bmf', createFeeFormat('sfbmf')],
  ['鉴证服务费', 'jzf', formatAttestationFee],
  ['加价幅度', 'bidIncrement', formatInPriceUnit],
  biddingMethod,
  ['开标条件', 'bmrsyq', formatMinBidders],
  ['优先购买权人', 'yxgmrText', (value) => (value ? formatOrDash(value) : '无')],
  ['报名条件', 'btj'],
  ['报名须知', 'bmxz'],
  ['报名材料说明', 'yq'],
]

/** Returns the table with the terms of a bidding (`createBiddingInfo`). */
export function createBiddingSections(bidding: Partial<Bidding>): Section[] {
  // If each user bids only once, no bid can extend the bidding.
  const visibleFacts = biddingFacts.filter(
    ([label]) => !(label === '延迟机制' && Number(bidding.jpfs) === 3),
  )
  // An offline bidding shows "竞价方式" first.
  const isOffline = Number(bidding.jjfs) === 2
  const orderedFacts = isOffline
    ? [biddingMethod, ...visibleFacts.filter((fact) => fact !== biddingMethod)]
    : visibleFacts
  return [createSection('竞价信息', orderedFacts, bidding, {} as DictionaryEntries)]
}

/** Formats amounts from 10,000 in "万". */
export const formatWan = (amount: unknown) =>
  typeof amount !== 'number'
    ? '-'
    : amount < 10_000
      ? String(amount)
      : // Rounds to whole cents first, because 10002.74 / 10000 is 1.0002739999999999.
        `${Math.round(amount * 100) / 1_000_000}万`

/** Returns the table with the result of a bidding; an empty array if there is no deal (`createCjggInfo`). */
export function createDealSections(
  deal: Deal | undefined,
  project: TradingProject,
  { jpjssj, cjjg, jgdwText }: Partial<Bidding>,
): Section[] {
  if (!deal) return []
  const createLine = (label: string, value: unknown, text = value) => ({
    label,
    text: value ? String(text as string) : '-',
  })
  const lines = [
    createLine('成交日期', formatDateTime(jpjssj)),
    createLine('成交价格', cjjg, formatWan(Number(cjjg)) + (jgdwText || '元')),
    createLine('交易面积', project.zmj, `${project.zmj}${getAreaUnit(project)}`),
    createLine('流转期限', deal.lzqx),
    createLine('受让方名称', deal.lrfmc),
    createLine('受让方证件号', deal.sfzhm),
    createLine('受让方地址', deal.lrfdz),
  ]
  return [{ title: '结果公告', lines }]
}
