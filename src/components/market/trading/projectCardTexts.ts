import type { DictItem } from '@/api/platform/dictionary'
import type { BiddingRow } from '@/api/trading/tradingListCalls'
import { formatThousands } from '@/utils/displayFormats'
import { joinedUrls } from '@/utils/storedUrls'
import { imageUrl } from '../../media/imageUrl'
import { type BiddingState, entryForState, nextTime, priceWithCaption } from './biddingRules'
import { isSold, listingPrice } from './projectListing'

/** Ids of varieties with special rules, from the dictionary "品种". */
const otherRights = '1594939713284747265'
const collectiveAssets = '1594933191116861441'

/** Dictionaries for the labels on list cards. Tags appear once these have loaded. */
export const cardDictionaries = ['品种', '竞价项目状态'] as const
export type CardDictionaries = Record<(typeof cardDictionaries)[number], DictItem[]>

export function cardPicture({ bXmtp }: Pick<BiddingRow, 'bXmtp'>, isBidding: boolean) {
  const [first] = joinedUrls(bXmtp)
  const name = isBidding ? 'jingjiaDetail' : 'gongyingDetail'
  return first || imageUrl(`project-plenta/biddingSystem/${name}.jpg`)
}

/** Returns the label of a project's variety. "其他涉农产权" is too vague, so its projects show their own text. */
export function varietyText({ jypz, twolxText }: BiddingRow, varieties: DictItem[]) {
  if (!varieties.length) return undefined
  if (jypz === otherRights) return twolxText
  return varieties.find(({ id }) => id === jypz)?.label
}

export function listingTag({ xzzt }: BiddingRow) {
  if (!xzzt) return undefined
  return isSold(xzzt) ? '已成交' : '挂牌中'
}

const countdownCaptions: Partial<Record<BiddingState, string>> = {
  announced: '距离报名时间还有',
  registering: '距离报名结束还剩',
  registrationClosed: '距离竞价开始还剩',
  waiting: '距离竞价开始还剩',
  running: '距离竞价结束还剩',
  ended: '距离竞价结束还剩',
}
/** States without a label, whose cards show a countdown of zero. */
const unlabelledStates = ['0', '1', '11']

/** Returns the countdown of a card; undefined once the bidding is over. */
export function cardCountdown(project: BiddingRow) {
  const caption = entryForState(countdownCaptions, project.jpzt)
  if (caption) return { caption, to: nextTime(project) }
  return unlabelledStates.includes(String(project.jpzt)) ? { caption: '' } : undefined
}

export function areaText({ zmj, zmjUnitText, jypz }: BiddingRow) {
  if (!zmj) return ''
  return `${formatThousands(zmj)}${zmjUnitText || (jypz === collectiveAssets ? '平方米' : '亩')}`
}

export const cardPrice = (project: BiddingRow, isBidding: boolean) =>
  isBidding
    ? priceWithCaption(project, '挂牌底价:', '最高价:', project.jgdwText)
    : { caption: '挂牌底价：', ...listingPrice(project) }
