import { get, post } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import type { Coordinates } from '../people/businessEntityCalls'

/** Public listings of business entities: products with comments, and posts for labour and materials. */

/** Filters of `getGoods` and `getDemands`. These calls use `page`, not `pageNum`. */
interface ListingFilters extends Partial<Coordinates> {
  page?: number
  pageSize?: number
  /** Search radius in km, as a string. */
  range?: string
  /** City name. */
  area?: string
  /** Only this entity's rows. */
  businessId?: string
}

/** A page of a list. `records` is the total number of rows. */
export interface CountedRows<Row> extends Rows<Row> {
  records: number
}

export interface ProductRow {
  productId: string
  productName: string
  /** URL of a picture or a video, depending on `type`. */
  photo: string
  type: 'photo' | 'video' | ''
  price: number | string
  unit: string
  salesType: string
  businessName: string
  address: string
}

export interface ProductDetail extends Coordinates {
  productName: string
  price: number | string
  unit: string
  /** An `id` of the dictionary "农产品分类". */
  classification: string
  productIntroduce: string
  /** `type`: "photo" for a photo, anything else for a video. */
  productPictureVOList: { url: string; type: string }[] | null
  sellMethod: string
  saleStartTime: string
  saleEndTime: string
  /** Quantity for sale, in jin. */
  surplusNum: number | string
  /** Address. */
  location: string
  /** Harvest and trace record of the product. */
  harvestId?: string
  traceSourceId?: string
  businessId: string
  businessName: string
  businessHead: string
  /** Entity type. */
  businessType?: string
  contact?: string
}

/** `productCate`: a `dictCode` of the dictionary "农产品分类". */
export const getGoods = get<
  CountedRows<ProductRow>,
  ListingFilters & { name?: string; productCate?: string }
>('/portal/api/mh/tJyztCp/selectGoodProduct')
export const getProductDetail = get<ProductDetail | null, { productId: string }>(
  '/portal/api/mh/tJyglJyzt/productDetail',
)

export interface ProductComment {
  comment: string
  commentNickname: string
  commentHeadimg: string
  createTime: string
  /** Stars (1 to 5), as number and text. */
  level: number
  levelVo: string
}

/** Id of the product; "cp" stands for products. */
interface CommentTarget {
  serviceId: string
  serviceType: 'cp'
}

export const getProductComments = get<Rows<ProductComment>, Page & CommentTarget>(
  '/portal/api/tJyztComment/getJyztCommentList',
)
export const commentOnProduct = post<unknown, CommentTarget & { comment: string; level: number }>(
  '/portal/api/tJyztComment/addComment',
)

/** A labour post ("lw") or a material post ("wz"); only the id for its own type is set. */
export interface DemandRow {
  laborId?: string
  suppliesId?: string
  productionNeedsType: 'lw' | 'wz'
  /** Title. */
  bt: string
  supplyOrDemand: number | string
  publishTime: string
  businessName: string
  address: string
}

export interface DemandDetail {
  title: string
  supplyOrDemand: number | string
  publishTime: string
  /** Last day. */
  byDate: string
  businessId: string
  businessName: string
  /** Picture of the entity. */
  url: string
  businessTypeId?: string
  contact?: string
  /** For a labour post. `jszq` is the pay period, such as "按日支付". */
  workAddress?: string
  needWorkTypeVo?: string
  needPersonNum?: number
  positionRequest?: string
  reward?: number | string
  jszq?: string
  /** For a material post. `wzlx` is the kind of material. */
  wzlx?: string
  address?: string
  needNum?: number | string
  unit?: string
  description?: string
}

export const getDemands = get<
  CountedRows<DemandRow>,
  ListingFilters & {
    productionNeedsType?: string
    publishTimeState?: string
    bt?: string
    supplyOrDemand?: string
  }
>('/portal/api/mh/tJyglJyzt/productionNeeds')
export const getDemand = get<DemandDetail | null, { id: string; type: string }>(
  '/portal/api/mh/tJyglJyzt/getProduceNeedDetail',
)
