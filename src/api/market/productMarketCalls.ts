import { get, getById, listOf } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import type { BuyingLead, Product } from './entityProductCalls'
import type { CountedRows, ProductRow } from './goodsAndNeedsCalls'

/** The market of farm products, as sellers and buyers find each other there. */

interface PriceSearch {
  /** Part of the name. */
  name?: string
  /** "sales" or "output". */
  sortBy?: string
  startPrice?: string
  endPrice?: string
}

/** A product as halls show it. */
export interface HallProduct extends ProductRow {
  /** Quantity sold, in jin. */
  salesNum?: number | string | null
}

/** Products for sale. This list counts its pages in `page`. */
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

/** A class of products; without a second level it stands for the whole first one. */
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

/** What somebody wants to buy, with the names behind its codes. */
export interface MarketLead extends BuyingLead {
  /** Where it should go, and where it should come from: nothing for the whole country. */
  addressVo?: string
  expectAddressVo?: string
  updateTime?: string
  businessName?: string
  businessPicture?: string
  businessType?: string
  /** How many products match it. */
  matchNum?: number
}

interface PurchaseSearch extends PriceSearch {
  /** Of one entity only. */
  businessId?: string
  /** A class, and the code of the region where the goods should come from. */
  type?: string
  expectAddress?: string
  /** Others like the lead with this `id`; `isSelf` is "1" then. */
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

/** Products for a buying lead; `type` is its deepest class. */
export const getMatchingProducts = get<Records<MarketProduct>, Page & { type: string }>(
  '/portal/api/app/portals/tJyztCp/getMatchProduct',
)

type OfUser = Page & { userId: string }
export const getCollectedProducts = get<Records<MarketProduct>, OfUser>(
  '/portal/api/app/portals/tJyztCp/getCollectProduct',
)
export const getCollectedLeads = get<Records<MarketLead>, OfUser>(
  '/portal/api/app/tJyztBuyingLeads/getCollectBuyingLead',
)
