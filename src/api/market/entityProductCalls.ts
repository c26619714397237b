import { get, getById, post, put, removeById } from '../client/call'
import type { Draft, EntityList, Page } from '../client/recordTypes'
import type { Rows } from '../client/request'

/** What an entity sells. The market's own calls, for buyers, stand elsewhere. */
export interface Product {
  id: string
  jyztid: string
  jyztmc: string
  /** Name. */
  mc: string
  /** Class, a `dictCode` of the dictionary "农产品分类", its label, and the second level. */
  cpfl: string
  cpflText: string
  pz: string
  /** A class of the user's own, when the class is "19"; it is sent as `otherType`. */
  otherfl?: string
  otherType?: string
  /** Quantity, price in yuan and unit. */
  cpsl: number | string
  cpjg: number | string
  cldw: string
  /** A unit of the user's own; `cldw` repeats it. */
  otherdw?: string
  /** How and when it is sold. */
  xsfs: string
  saleStartTime: string
  saleEndTime: string
  xszt: number | string
  /** Expected and remaining yield in jin. */
  estimatedOutput: number | string
  surplusProduction: number | string
  nclDw: string
  /** Place and its position. */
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
  /** The harvest and the trace record that it came from. */
  harvestId: string
  traceSourceId: string
}

/** In a list, with the first of its photos or films. */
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
/** The entity's products for a picker. */
export const getProductChoices = get<
  Pick<Product, 'id' | 'mc' | 'surplusProduction'>[] | null,
  { jyztid: string }
>('/portal/api/admin/mh/tJyglJyzt/getCpByJyztid')

export interface Sale {
  id: string
  /** The entity. */
  businessId: string
  productId: string
  /** As the server gives it in a list. */
  productName?: string
  salesDate: string
  salesNum: number | string
  /** Yuan in all; it need not be told. */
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

/** What an entity wants to buy. */
export interface BuyingLead {
  id: string
  /** The entity. */
  businessId: string
  /** The product's name. */
  name: string
  /** Class with its label, and the second level; `classify` and `secondClassify` repeat the codes. */
  cpfl: string
  cpflText: string
  pz: string
  classify: string
  secondClassify: string
  /** The entity and the labels of the class, as the server gives them. */
  businessName?: string
  businessPicture?: string
  classifyVo?: string
  secondClassifyVo?: string
  buyingNum: number | string
  unit: string
  cycle: string
  /** Where it should go, and where it should come from. */
  address: string
  expectAddress: string
  /** Demands on the goods. */
  tip: string
  lxr: string
  lxdh: string
}

/** One entity's own. */
export const getOwnBuyingLeads = get<
  Rows<BuyingLead>,
  Page & { businessId: string; search?: string }
>('/portal/api/app/tJyztBuyingLeads/list')
export const buyingLeadsOf: EntityList<BuyingLead> = (page, businessId, search) =>
  getOwnBuyingLeads({ ...page, businessId, search })
/** Everybody's, of one class of products. */
export const getBuyingLeadsOfClass = get<Rows<BuyingLead>, Page & { classify: string }>(
  '/portal/api/app/tJyztBuyingLeads/getPageBuyingLead',
)
export const addBuyingLead = post<unknown, Draft<BuyingLead>>('/portal/api/app/tJyztBuyingLeads')
export const updateBuyingLead = put<unknown, BuyingLead>('/portal/api/app/tJyztBuyingLeads')
export const deleteBuyingLead = removeById('/portal/api/app/tJyztBuyingLeads/')
