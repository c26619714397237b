import { get, getById, withNullAsEmptyList } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import type { BuyingLead, Product } from './entityProductCalls'
import type { CountedRows, ProductRow } from './goodsAndNeedsCalls'

/** Calls of the farm product market: products for sale, and buying leads. */

interface PriceSearch {
  /** Part of the name. */
  name?: string
  /** "sales", "output", or empty for the default order. */
  sortBy?: string
  startPrice?: string
  endPrice?: string
}

/** A product in the market's list. */
export interface HallProduct extends ProductRow {
  /** Quantity sold, in jin. */
  salesNum?: number | string | null
}

/** Returns products for sale. This call uses `page`, not `pageNum`. */
export const getHallProducts = get<
  CountedRows<HallProduct>,
  PriceSearch & {
    page?: number
    pageSize?: number
    /** Codes of the first-level and second-level class, and of a region. */
    productCate?: string
    secondClassifyCode?: string
    code?: string
  }
>('/portal/api/mh/tJyztCp/selectGoodProduct')

/** A product class of the second level, or a whole first-level class if the second level is empty. */
export interface MarketClass {
  firstClassify: string
  firstClassifyCode: string
  secondClassify: string
  secondClassifyCode: string
  iconUrl: string
  /** Quantity for sale, in jin. */
  surplusNum: number | string
}

export const getProductClasses = withNullAsEmptyList(
  get<MarketClass[] | null>('/portal/api/app/portals/tJyztCp/getProductClassifyApp'),
)

/** A buying lead with the labels of its codes. */
export interface MarketLead extends BuyingLead {
  /** Delivery region, and preferred region of origin, which is empty for the whole country. */
  addressVo?: string
  expectAddressVo?: string
  updateTime?: string
  businessName?: string
  businessPicture?: string
  businessType?: string
  /** Number of matching products. */
  matchNum?: number
}

interface PurchaseSearch extends PriceSearch {
  /** Only this entity's leads. */
  businessId?: string
  /** Code of a product class, and code of the region that the products should come from. */
  type?: string
  expectAddress?: string
  /** To find similar buying leads: classes and `id` of the current lead, and "1" for `isSelf`. */
  classify?: string
  secondClassify?: string
  id?: string
  isSelf?: '1'
}

export const getMarketLeads = get<Rows<MarketLead>, Page & PurchaseSearch>(
  '/portal/api/app/tJyztBuyingLeads/list',
)

interface Records<Row> {
  records: Row[]
  total: number
}

/** A product with its cover picture or video. */
export interface MarketProduct extends Product {
  type: 'photo' | 'video' | ''
  image: string
  /** Quantity sold, in jin. */
  soldProduction: number | string
}

export const getMarketLead = getById<MarketLead | null>('/portal/api/app/tJyztBuyingLeads/')

/** Returns the products that match a buying lead. `type`: lowest-level class of the lead. */
export const getMatchingProducts = get<Records<MarketProduct>, Page & { type: string }>(
  '/portal/api/app/portals/tJyztCp/getMatchProduct',
)

type PageWithUserId = Page & { userId: string }
export const getCollectedProducts = get<Records<MarketProduct>, PageWithUserId>(
  '/portal/api/app/portals/tJyztCp/getCollectProduct',
)
export const getCollectedLeads = get<Records<MarketLead>, PageWithUserId>(
  '/portal/api/app/tJyztBuyingLeads/getCollectBuyingLead',
)
