import type { DictRow } from '@/api/base'
import type { DictItem } from '@/api/dictionary'
import type { BiddingRow } from '@/api/portal'
import { imageAddress } from '@/components/imageAddress'
import { isDealt, listingPrice } from './projectState'

/** Varieties with a rule of their own, as the dictionary "品种" knows them. */
const otherRights = '1594939713284747265'
const collectiveAssets = '1594933191116861441'

/** What the cards of a list take their words from. Tags appear when these have arrived. */
export interface CardWords {
  /** First level of the dictionary "品种". */
  varieties: DictRow[]
  /** The dictionary "竞价项目状态". */
  states: DictItem[]
}

export function cardPicture({ bXmtp }: Pick<BiddingRow, 'bXmtp'>, isBidding: boolean) {
  const [first] = bXmtp?.split(',') ?? []
  const name = isBidding ? 'jingjiaDetail' : 'gongyingDetail'
  return first || imageAddress(`project-plenta/biddingSystem/${name}.jpg`)
}

/** "其他涉农产权" says too little: its projects tell their own variety. */
export function varietyOf({ jypz, twolxText }: BiddingRow, varieties: DictRow[]) {
  if (!varieties.length) return undefined
  if (jypz === otherRights) return twolxText
  return varieties.find(({ id }) => id === jypz)?.dictName
}

export function listingTag({ xzzt }: BiddingRow) {
  if (!xzzt) return undefined
  return isDealt(xzzt) ? '已成交' : '挂牌中'
}

/** What a running bidding's card counts down to. The detail page and the user's own list differ. */
const countdowns: Record<string, [caption: string, to?: keyof BiddingRow]> = {
  21: ['距离报名时间还有', 'bmkssj'],
  2: ['距离报名结束还剩', 'bmjssj'],
  31: ['距离竞价开始还剩', 'jpqssjj'],
  45: ['距离竞价开始还剩', 'jpqssjj'],
  3: ['距离竞价结束还剩', 'jpjssj'],
  4: ['距离竞价结束还剩', 'jpjssj'],
  0: [''],
  1: [''],
  11: [''],
}

export function cardCountdown(project: BiddingRow) {
  const [caption, to] = countdowns[project.jpzt ?? ''] ?? []
  if (caption === undefined) return undefined
  return { caption, to: to && (project[to] as string | undefined) }
}

export function areaText({ zmj, zmjUnitText, jypz }: BiddingRow) {
  if (!zmj) return ''
  return `${zmj}${zmjUnitText || (jypz === collectiveAssets ? '平方米' : '亩')}`
}

const captions: Partial<Record<string, string>> = {
  21: '挂牌底价:',
  2: '挂牌底价:',
  31: '挂牌底价:',
  41: '挂牌底价:',
  42: '挂牌底价:',
  3: '当前价:',
  4: '最高价:',
  43: '最高价:',
  44: '成交价:',
}

export function cardPrice(project: BiddingRow, isBidding: boolean) {
  if (!isBidding) return { caption: '挂牌底价：', ...listingPrice(project) }
  const { jpzt = '', dqjpjg, qsjpjg, jgdwText } = project
  const state = Number(jpzt)
  const price = state === 44 ? dqjpjg : (state === 3 && dqjpjg) || qsjpjg
  return { caption: captions[jpzt] ?? '价格：', price, unit: jgdwText || '元' }
}
