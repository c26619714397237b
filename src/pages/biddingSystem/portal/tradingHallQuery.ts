import type { DictItem } from '@/api/platform/dictionary'
import type { TradingSearch } from '@/api/trading/tradingListCalls'
import { biddingCodes } from '@/components/market/trading/biddingRules'

/** The hall's two lists: fixed-price projects and biddings. */
export type HallTab = 'listings' | 'biddings'

/** Option of the sort or state menu; `searchParams` contains the request parameters it changes. */
export interface HallOption {
  value: string
  text: string
  searchParams: TradingSearch
}

const createOption = (value: string, text: string, searchParams: TradingSearch): HallOption => ({
  value,
  text,
  searchParams,
})

export const sortOptions: Record<HallTab, HallOption[]> = {
  listings: [
    createOption('all', '综合排序', { timeOrder: '1' }),
    createOption('areaJiang', '面积降序', { timeOrder: '', orderRole: '2' }),
    createOption('areaShen', '面积升序', { timeOrder: '', orderRole: '1' }),
  ],
  biddings: [
    createOption('all', '综合排序', { orderLx: '1', orderRole: 2 }),
    createOption('weiguanJiang', '围观人数排序', { orderLx: '5', orderRole: 2 }),
    createOption('baomingJiang', '报名人数排序', { orderLx: '6', orderRole: 2 }),
    createOption('areaJiang', '面积降序', { orderLx: '2', orderRole: 2 }),
    createOption('areaShen', '面积升序', { orderLx: '2', orderRole: 1 }),
  ],
}

export const listingStateOptions = [
  createOption('all', '全部', { xzzt: '' }),
  createOption('guapai', '挂牌中', { xzzt: '1' }),
  createOption('chengjiao', '已成交', { xzzt: '2,6' }),
]

const defaultBiddingStateOptions = [
  createOption('jingjiazhong', '竞价中', { jpzt: biddingCodes.running }),
  createOption('baomingzhong', '报名中', { jpzt: biddingCodes.registering }),
  createOption('dengdaibaoming', '等待报名', { jpzt: biddingCodes.announced }),
  createOption('dengdaijingjia', '等待竞价', { jpzt: biddingCodes.waiting }),
  createOption('yijieshu', '已结束', { jpzt: biddingCodes.ended }),
]

/** Returns the options of the dictionary "竞价信息-筛选", or the most common states if `entries` is empty. */
export const getBiddingStateOptions = (entries: DictItem[]) => [
  createOption('all', '全部', { jpzt: '' }),
  ...(entries.length
    ? entries.map(({ id, label, dictCode }) => createOption(id, label, { jpzt: dictCode }))
    : defaultBiddingStateOptions),
]

/** Returns the initial request parameters of both lists. */
export const createInitialQueries = (jypz = ''): Record<HallTab, TradingSearch> => ({
  listings: { orderRole: 2, orderLx: 2, shzt: 2, shjg: 1, fbzt: 1, lzjyfs: 2, jypz },
  biddings: { orderRole: 2, orderLx: 2, fbzt: 1, jypz },
})

/** Resets the request parameters of both lists after a change of tab, except the variety (`jypz`). */
export const resetQueries = ({
  listings,
  biddings,
}: Record<HallTab, TradingSearch>): Record<HallTab, TradingSearch> => ({
  listings: createInitialQueries(listings.jypz).listings,
  biddings: { ...createInitialQueries(biddings.jypz).biddings, orderLx: 1 },
})

const allIdPrefix = 'all'

/** Adds "全部" as the first variety, and as the first subtype of each variety. */
export function buildVarietyTree(varieties: DictItem[]): DictItem[] {
  const allEntry: DictItem = { id: '', dictCode: '', label: '全部' }
  return varieties.length
    ? [allEntry, ...varieties].map((entry, index) => ({
        ...entry,
        children: [
          { id: `${allIdPrefix}${index}`, dictCode: '', label: '全部', parentId: entry.id },
          ...(entry.children ?? []),
        ],
      }))
    : []
}

/** Returns the request parameters for a selected subtype. */
export const getVarietyParams = ({ id, parentId = '' }: DictItem): TradingSearch => ({
  jypz: parentId,
  twolx: id.startsWith(allIdPrefix) ? '' : id,
})

/**
 * Returns the subtype that the list is filtered by, and the name of the filter: the subtype's, or that of the variety if
 * all its subtypes are listed. The name is undefined if all varieties are listed.
 */
export function findSelectedVariety(
  varietyTree: DictItem[],
  { jypz = '', twolx = '' }: TradingSearch,
) {
  const variety = varietyTree.find(({ id }) => id === jypz)
  const subtype = variety?.children?.find((entry) => getVarietyParams(entry).twolx === twolx)
  return { subtype, name: jypz ? (twolx ? subtype : variety)?.label : undefined }
}
