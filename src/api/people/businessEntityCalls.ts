import { get, getById, put } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'

/** Longitude and latitude: GCJ-02, but WGS-84 for map markers. */
export interface Coordinates {
  jd: number | string
  wd: number | string
}

export interface EntityRow {
  id: string
  /** Name. */
  jyztmc: string
  /** Type: usually an `id` of the dictionary "经营主体类型". */
  jyztlx: string
  addr: string
  /** Picture URL; empty if there is none. */
  image: string
  viewNum: number
}

interface EntitySearch extends Page, Partial<Coordinates> {
  /** Entity type. */
  id?: string
  /** Sort order; "orderLx": most viewed first. */
  px?: string
  /** Maximum distance, such as "1公里". */
  distance?: string
  /** Part of the name. */
  jyztmc?: string
  /** City name. */
  area?: string
  /** "new": newest first. */
  flag?: string
  orderLx?: number
  orderRole?: number
}

/** An entity as a map marker, WGS-84. */
export interface EntityPoint extends Partial<Coordinates> {
  id: string
  jyztmc: string
  /** Picture. */
  url: string
  /** Entity type. */
  xz: string
  viewNum?: number
  /** Kind of marker, its [longitude, latitude] and the text under it. */
  iconName: string
  iconLocation?: (number | string)[]
  sight: string
  address?: string
}

export const getEntities = get<Rows<EntityRow>, EntitySearch>(
  '/portal/api/mh/tJyglJyzt/getListByXz',
)
/** Returns the entities around a position. */
export const getNearbyEntities = get<Rows<EntityPoint> | null, Coordinates>(
  '/portal/api/mh/tJyglJyzt/nearbyBusinessMapIcon',
)
/** Counts the entities around a position. */
export async function countNearbyEntities(position: Coordinates) {
  const reply = await getNearbyEntities(position)
  return { ...reply, data: (reply.code === 200 && reply.data?.total) || 0 }
}

/** A product on the page of its entity. */
export interface EntityProduct {
  productId: string
  /** URL of a picture or a video. */
  productPicture: string
  prodcutName: string
  prodcutUnit: string
  price: number | string
  /** Description. */
  cpms: string
}

/** A material post on the page of its entity. */
export interface EntityNeed {
  suppliesId: string
  supplyOrDemand: number | string
  suppliesTitle: string
  suppliesCreateTime: string
}

/** An entity's public page. */
export interface EntityPage extends Coordinates {
  businessId: string
  businessName: string
  /** Logo. */
  businessHead: string
  businessCreateTime: string
  representative: string
  /** Registered capital, in 10,000 yuan. */
  zczb: number | string
  /** Entity type. */
  type: string
  address: string
  /** Introduction, rich text. */
  jj: string
  wechatAccount: string
  contact: string
  businessPhoto: { url: string; type: string }[] | null
  productList: EntityProduct[] | null
  laborList: { laborId?: string; [field: string]: unknown }[] | null
  suppliesList: EntityNeed[] | null
}

/** Summary of an entity for its owner and administrators. */
export interface OwnerSummary {
  /** Entity type. */
  typeId: string
  /** State of the certification: "0" under review, "1" passed, "2" rejected. */
  shzt: string
  businessHead: string
  businessName: string
  contact: string
  phone: string
}

/** An entity's public page as form data, which its owner can edit. */
export interface EntityHomepage extends Coordinates {
  businessId: string
  address: string
  contacts: string
  phoneNumber: string
  wechatAccount: string
  shortIntroduce: string
  pictureVOList: { photoUrl: string | null; type: string }[] | null
  /** The same pictures as plain URLs, in order. When saving, only this list contains the changes. */
  listPicture: string[]
}

/** An entity's registration data. */
export interface EntityRecord {
  id: string
  /** Name. */
  jyztmc: string
  /** Entity type: usually an `id` of the dictionary "经营主体类型", and its label. */
  xz: string
  xzText: string
  xzqhText: string
  addr: string
  /** Legal representative, and identity card number. */
  fddbr: string
  sfzhm: string
  /** Photos of the card's two sides. */
  sfzzm: string
  sfzfm: string
  /** Social credit code, and the licence's photo. */
  yyzz: string
  yyzzzp: string
  createdate: string
  /** Business scope. */
  jyfw: string
  /** Bank and account number. */
  kfyh: string
  yhzh: string
  /** JSON text of a list of tags. */
  tag: string
  /** JSON array of codes from the dictionary "所属行业". */
  sshy: string
}

type EntityIdParam = { businessId: string }

export const getEntityPage = get<EntityPage | null, EntityIdParam>(
  '/portal/api/mh/tJyglJyzt/businessInfo',
)
export const getOwnerSummary = get<OwnerSummary | null, EntityIdParam>(
  '/portal/api/mh/tJyglJyzt/myBusinessHomepage',
)
export const getEntityHomepage = get<EntityHomepage | null, EntityIdParam>(
  '/portal/api/mh/tJyglJyzt/businessHomepage',
)
export const saveEntityHomepage = put<unknown, EntityHomepage>(
  '/portal/api/mh/tJyglJyzt/editHomepageInfo',
  { queryKeys: ['businessId'] },
)
/** Stores a new logo, although the server expects a GET. */
export const saveEntityLogo = get<unknown, EntityIdParam & { url: string }>(
  '/portal/api/mh/tJyglJyzt/editBusinessHead',
  { isWrite: true },
)
/** Returns the entities of the logged-in user. */
export const getOwnEntities = get<{ id: string; jyztmc: string }[] | null>(
  '/portal/api/app/mh/tJyglJyzt/getAllMyJyzt',
)
export const getEntityRecord = getById<EntityRecord | null>('/portal/api/mh/tJyglJyzt/')
