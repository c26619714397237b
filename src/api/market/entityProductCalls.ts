import { get, getById, post, put, removeById } from '../client/call'
import type { Draft, EntityRecordLoader, Page } from '../client/recordTypes'
import type { Rows } from '../client/request'

/** A product that an entity sells. The market's calls for buyers are in other modules. */
export interface Product {
  id: string
  jyztid: string
  jyztmc: string
  /** Name. */
  mc: string
  /** Product class in "农产品分类": code of the first level, label of the lowest level, code of the second level. */
  cpfl: string
  cpflText: string
  pz: string
  /** Custom class, if `cpfl` is "19"; also sent as `otherType`. */
  otherfl?: string
  otherType?: string
  /** Quantity, price in yuan and unit. */
  cpsl: number | string
  cpjg: number | string
  cldw: string
  /** Custom unit. If it is used, `cldw` has the same value. */
  otherdw?: string
  /** Sale method, and first and last day of the sale. */
  xsfs: string
  saleStartTime: string
  saleEndTime: string
  xszt: number | string
  /** Expected and remaining yield in jin. */
  estimatedOutput: number | string
  surplusProduction: number | string
  nclDw: string
  /** Place and coordinates. */
  wz: string
  jd: number | string
  wd: number | string
  /** Description. */
  cpms: string
  pictureUrl: string[]
  lxr: string
  lxdh: string
  bz: string
  compId: 0
  deleteFlag: 0
  /** Harvest and trace record of the product. */
  harvestId: string
  traceSourceId: string
}

/** A product in a list, with its first photo or video. `cpfl` may be the class's label instead of its code. */
export interface ListedProduct extends Product {
  type: 'photo' | 'video' | ''
  photo: string
}

export const getEntityProducts = get<Rows<ListedProduct>, Page & { id: string; search?: string }>(
  '/portal/api/mh/tJyztCp/getJyztCpListByJyztId',
)
export const getEntityProduct = getById<Product | null>('/portal/api/mh/tJyztCp/')
export const addProduct = post<unknown, Draft<Product>>('/portal/api/mh/tJyglJyzt/addProduct')
export const updateProduct = put<unknown, Product>('/portal/api/mh/tJyztCp/updateCp')
export const deleteProduct = removeById('/portal/api/mh/tJyztCp/')
/** Returns the entity's products as options for a form. */
export const getProductChoices = get<
  Pick<Product, 'id' | 'mc' | 'surplusProduction'>[] | null,
  { jyztid: string }
>('/portal/api/admin/mh/tJyglJyzt/getCpByJyztid')

export interface Sale {
  id: string
  /** The entity. */
  businessId: string
  productId: string
  /** Name of the product, added by the server. */
  productName?: string
  salesDate: string
  salesNum: number | string
  /** Total price in yuan; optional. */
  amount: number | string | null
  buyer: string
  saleMethod: string
  remark: string
}

export const getSales = get<
  { records: Sale[]; total: number },
  Page & { businessId: string; productName?: string }
>('/portal/api/app/tJyztCpSales/getPageListByBusinessId')
export const getSale = get<Sale | null, { id: string }>(
  '/portal/api/app/tJyztCpSales/getDetailsById',
)
export const addSale = post<unknown, Draft<Sale>>('/portal/api/app/tJyztCpSales')
export const updateSale = put<unknown, Sale>('/portal/api/app/tJyztCpSales')
export const deleteSale = removeById('/portal/api/app/tJyztCpSales/')

/** A product that an entity wants to buy. */
export interface BuyingLead {
  id: string
  /** The entity. */
  businessId: string
  /** The product's name. */
  name: string
  /** Product class as in `Product`. `classify` and `secondClassify` repeat the codes of both levels. */
  cpfl: string
  cpflText: string
  pz: string
  classify: string
  secondClassify: string
  /** Added by the server: the entity, and the labels of the class. */
  businessName?: string
  businessPicture?: string
  classifyVo?: string
  secondClassifyVo?: string
  buyingNum: number | string
  unit: string
  cycle: string
  /** Delivery region, and preferred region of origin. */
  address: string
  expectAddress: string
  /** Requirements for the goods. */
  tip: string
  lxr: string
  lxdh: string
}

/** Returns the buying leads of one entity. */
export const getOwnBuyingLeads = get<
  Rows<BuyingLead>,
  Page & { businessId: string; search?: string }
>('/portal/api/app/tJyztBuyingLeads/list')
export const listBuyingLeads: EntityRecordLoader<BuyingLead> = (page, businessId, search) =>
  getOwnBuyingLeads({ ...page, businessId, search })
/** Returns the buying leads of all entities, for one product class if `classify` isn't empty. */
export const getBuyingLeadsOfClass = get<Rows<BuyingLead>, Page & { classify: string }>(
  '/portal/api/app/tJyztBuyingLeads/getPageBuyingLead',
)
export const addBuyingLead = post<unknown, Draft<BuyingLead>>('/portal/api/app/tJyztBuyingLeads')
export const updateBuyingLead = put<unknown, BuyingLead>('/portal/api/app/tJyztBuyingLeads')
export const deleteBuyingLead = removeById('/portal/api/app/tJyztBuyingLeads/')
