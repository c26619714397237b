/*
 * Derives the picture, state label and price of a trade row, and opens the page that belongs to
 * it. The mode in `lzjyfs` steers all of this: 5 is a procurement, 2 and 3 are listings, and any
 * other value is handled as a bidding. A procurement has no label or price, and its notice must
 * first be requested, while other trades open directly with the ids in their row.
 */
import type { DictItem } from '@/api/platform/dictionary'
import { findNoticeId } from '@/api/trading/noticeCalls'
import type { BiddingRow } from '@/api/trading/tradingListCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { networkErrorText, toast } from '@/app/messages'
import type { navigateTo } from '@/app/pageStack'
import { rememberPage } from '@/app/rememberPage'
import { getFirstUrl } from '@/utils/storedUrls'
import { isSold } from '../../market/trading/projectListing'
import { imageUrl } from '../../media/imageUrl'

type Code = number | string | undefined

/**
 * Converts first, because the mode may be a number or a string. A missing mode becomes NaN, which
 * matches no number, so the row counts as a bidding.
 */
const isListing = (mode: Code) => [2, 3].includes(Number(mode))
export const isProcurement = (mode: Code) => Number(mode) === 5

/** Returns the label of the dictionary entry whose `key` has this value; the last one if there are several. */
export const getEntryLabel = (entries: DictItem[], key: 'id' | 'dictCode', value: Code) =>
  entries.findLast((entry) => String(entry[key]) === String(value))?.label ?? ''

export function getTradePicture({ bXmtp, lzjyfs }: BiddingRow) {
  const name = { 1: 'gongkaijingjia', 5: 'yangguangzhaocai' }[Number(lzjyfs)]
  return getFirstUrl(bXmtp) || imageUrl(`project-plenta/${name ?? 'gongkaixieshang'}Index.png`)
}

/** Returns the label for a trade's state. `states` is the dictionary "竞价项目状态". */
export function getTradeLabel({ lzjyfs, xzzt, jpzt }: BiddingRow, states: DictItem[]) {
  if (isProcurement(lzjyfs)) return ''
  if (isListing(lzjyfs)) return isSold(xzzt) ? '已成交' : '挂牌中'
  return getEntryLabel(states, 'dictCode', jpzt)
}

export function getTradePrice({ lzjyfs, tdjydwText, gpdj, qsjpjg, dqjpjg }: BiddingRow) {
  if (isProcurement(lzjyfs)) return undefined
  // Either field can hold this text, and it then replaces any number in the other price fields.
  if ([tdjydwText, gpdj].includes('面议')) return { sign: '', amount: '面议', unit: '' }
  // Takes the first filled field in this order. Null, undefined and '' are skipped, but 0 counts
  // as a price.
  const amount = [dqjpjg, qsjpjg, gpdj].find((price) => (price ?? '') !== '')
  if (amount === undefined) return undefined
  const isText = /^[\u4e00-\u9fa5]+$/.test(String(gpdj))
  const unit = tdjydwText && tdjydwText !== '-' ? tdjydwText : ' 元'
  return { sign: isText ? '' : '￥', amount, unit }
}

/** Opens the notice of a procurement, or the project page of any other trade. `open` is the page's `navigateTo`. */
export async function openTradePage(
  { id, xmid, jpid, lzjyfs }: BiddingRow,
  open: typeof navigateTo,
) {
  if (isProcurement(lzjyfs)) {
    // One row is enough, because only the first notice is opened.
    const search = { pageNum: 1, pageSize: 1, gglx: 1, lx: 4, glid: id }
    // Must run before the wait. Otherwise a late reply could open a page or show a toast after the
    // user has left.
    const isStillHere = rememberPage()
    // A failed request becomes undefined, which keeps it apart from a reply that has no notice.
    const reply = await loadingWhile('加载中', () => findNoticeId(search)).catch(() => undefined)
    if (!isStillHere()) return
    if (!reply) return toast(networkErrorText)
    const notice = reply.code === 200 ? reply.data?.rows[0]?.id : undefined
    if (notice) return open('/pages/biddingSystem/home/news/noticeDetail', { id: notice })
  } else if (id && xmid) {
    const type = isListing(lzjyfs) ? 0 : 1
    return open('/pages/biddingSystem/biddingList/biddingDetails', { id, jpid, xmid, type })
  }
  // Reached by a procurement whose reply has no notice or a code other than 200, and by another
  // trade without `id` or `xmid`.
  toast('此项目不可查看！')
}
