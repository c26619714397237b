import { get, post } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import type { Place } from '../people/businessEntityCalls'

/** What business entities publish for everybody: products, with what buyers say, and posts for work and materials. */

/** These two lists count their pages in `page`. */
interface PageOfGoods extends Partial<Place> {
  page?: number
  pageSize?: number
  /** Kilometres around the position, as text. */
  range?: string
  /** City name. */
  area?: string
  /** Of one entity only. */
  businessId?: string
}

/** Rows of a list that tells its size in `records`. */
export interface CountedRows<Row> extends Rows<Row> {
  records: number
}

export interface ProductRow {
  productId: string
  productName: string
  /** Address of its picture or video, as `type` says. */
  photo: string
  type: 'photo' | 'video' | ''
  price: number | string
  unit: string
  salesType: string
  businessName: string
  address: string
}

export interface ProductDetail extends Place {
  productName: string
  price: number | string
  unit: string
  /** An `id` of the dictionary "农产品分类". */
  classification: string
  productIntroduce: string
  /** Anything but "photo" is a video. */
  productPictureVOList: { url: string; type: string }[] | null
  sellMethod: string
  saleStartTime: string
  saleEndTime: string
  /** Quantity for sale, in jin. */
  surplusNum: number | string
  /** Address. */
  location: string
  /** The harvest and the trace record that it came from. */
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
  PageOfGoods & { name?: string; productCate?: string }
>('/portal/api/mh/tJyztCp/selectGoodProduct')
export const getProductDetail = get<ProductDetail | null, { productId: string }>(
  '/portal/api/mh/tJyglJyzt/productDetail',
)

export interface EntityComment {
  comment: string
  commentNickname: string
  commentHeadimg: string
  createTime: string
  /** Stars, 1 to 5, and the same as text. */
  level: number
  levelVo: string
}

/** A product, "cp", by its id. */
interface CommentTarget {
  serviceId: string
  serviceType: 'cp'
}

export const getProductComments = get<Rows<EntityComment>, Page & CommentTarget>(
  '/portal/api/tJyztComment/getJyztCommentList',
)
export const commentOnProduct = post<unknown, CommentTarget & { comment: string; level: number }>(
  '/portal/api/tJyztComment/addComment',
)

/** A labour post ("lw") or a need of materials ("wz"); only the id of its own kind is set. */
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
  /** Until when. */
  byDate: string
  businessId: string
  businessName: string
  /** Picture of the entity. */
  url: string
  businessTypeId?: string
  contact?: string
  /** Of a labour post. `jszq` is the pay period, such as "按日支付". */
  workAddress?: string
  needWorkTypeVo?: string
  needPersonNum?: number
  positionRequest?: string
  reward?: number | string
  jszq?: string
  /** Of a need of materials. `wzlx` is their kind. */
  wzlx?: string
  address?: string
  needNum?: number | string
  unit?: string
  description?: string
}

export const getDemands = get<
  CountedRows<DemandRow>,
  PageOfGoods & {
    productionNeedsType?: string
    publishTimeState?: string
    bt?: string
    supplyOrDemand?: string
  }
>('/portal/api/mh/tJyglJyzt/productionNeeds')
export const getDemand = get<DemandDetail | null, { id: string; type: string }>(
  '/portal/api/mh/tJyglJyzt/getProduceNeedDetail',
)
