import { get, getById, listOf } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import type { BuyingLead, Product } from './entityProductCalls'
import type { CountedRows, ProductRow } from './goodsAndNeedsCalls'

/** Calls of the farm product market: products for sale, and buying leads. */

interface PriceSearch {
  /** Part of the name. */
  name?: string
  /** "sales" or "output". */
  sortBy?: string
  startPrice?: string
  endPrice?: string
}

/** A product in the market's list. */
export interface HallProduct extends ProductRow {
  /** Quantity sold, in jin. */
  salesNum?: number | string | null
}

/** Products for sale. This list uses `page`, not `pageNum`. */
export const getHallProducts = get<
  CountedRows<HallProduct>,
  PriceSearch & {
    page?: number
    pageSize?: number
    /** Classes of both levels, and a region's code. */
    productCate?: string
    secondClassifyCode?: string
    code?: string
  }
>('/portal/api/mh/tJyztCp/selectGoodProduct')

/** A product class. Without a second level, it means the whole first level. */
export interface MarketClass {
  firstClassify: string
  firstClassifyCode: string
  secondClassify: string
  secondClassifyCode: string
  iconUrl: string
  /** Quantity for sale, in jin. */
  surplusNum: number | string
}

export const getProductClasses = listOf(
  get<MarketClass[] | null>('/portal/api/app/portals/tJyztCp/getProductClassifyApp'),
)

/** A buying lead with the labels of its codes. */
export interface MarketLead extends BuyingLead {
  /** Delivery region, and preferred region of origin; empty for the whole country. */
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
  /** A class, and the code of the region where the goods should come from. */
  type?: string
  expectAddress?: string
  /** For leads similar to the one with this `id`; `isSelf` is then "1". */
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

/** A product with its cover. */
export interface MarketProduct extends Product {
  type: 'photo' | 'video' | ''
  image: string
  /** Quantity sold, in jin. */
  soldProduction: number | string
}

export const getMarketLead = getById<MarketLead | null>('/portal/api/app/tJyztBuyingLeads/')

/** Products that match a lead; `type` is its lowest-level class. */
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
