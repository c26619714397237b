import type { DictItem } from '@/api/platform/dictionary'
import type { BiddingRow } from '@/api/trading/tradingListCalls'
import { formatThousands } from '@/utils/displayFormats'
import { getFirstUrl } from '@/utils/storedUrls'
import { imageUrl } from '../../media/imageUrl'
import {
  type BiddingState,
  getCaptionedPrice,
  getEntryForState,
  getNextStateTime,
} from './biddingRules'
import { getListingPrice, isSold } from './projectListing'

/** Ids of two varieties with special rules, from the dictionary "品种". */
const otherRightsId = '1594939713284747265'
const collectiveAssetsId = '1594933191116861441'

/** Names of the dictionaries with the labels on project cards. The labels appear once these have loaded. */
export const cardDictionaries = ['品种', '竞价项目状态'] as const
export type CardDictionaries = Record<(typeof cardDictionaries)[number], DictItem[]>

export function getCardPicture({ bXmtp }: Pick<BiddingRow, 'bXmtp'>, isBidding: boolean) {
  const name = isBidding ? 'jingjiaDetail' : 'gongyingDetail'
  return getFirstUrl(bXmtp) || imageUrl(`project-plenta/biddingSystem/${name}.jpg`)
}

/** Returns the label of a project's variety; in the vague variety "其他涉农产权", that of the kind within it. */
export function getVarietyLabel({ jypz, twolxText }: BiddingRow, varieties: DictItem[]) {
  if (!varieties.length) return undefined
  if (jypz === otherRightsId) return twolxText
  return varieties.find(({ id }) => id === jypz)?.label
}

export function getListingLabel({ xzzt }: BiddingRow) {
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
/** Codes (`jpzt`) outside `BiddingState` for which cards show a countdown of zero without a caption. */
const codesWithoutState = ['0', '1', '11']

/** Returns the caption and the end time of a card's countdown; undefined if the bidding's state has none. */
export function getCardCountdown(project: BiddingRow) {
  const caption = getEntryForState(countdownCaptions, project.jpzt)
  if (caption) return { caption, endTime: getNextStateTime(project) }
  return codesWithoutState.includes(String(project.jpzt)) ? { caption: '' } : undefined
}

/** Returns the unit of a project's area. Without one in the record, it follows from the variety, if that is certain. */
export function getAreaUnit({ zmjUnitText, jypz }: Pick<BiddingRow, 'zmjUnitText' | 'jypz'>) {
  if (zmjUnitText || jypz === otherRightsId) return zmjUnitText ?? ''
  return jypz === collectiveAssetsId ? '平方米' : '亩'
}

export const getAreaText = (project: BiddingRow) =>
  project.zmj ? `${formatThousands(project.zmj)}${getAreaUnit(project)}` : ''

export const getCardPrice = (project: BiddingRow, isBidding: boolean) =>
  isBidding
    ? getCaptionedPrice(project, '挂牌底价:', '最高价:', project.jgdwText)
    : { caption: '挂牌底价：', ...getListingPrice(project) }
