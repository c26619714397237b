import { get, post, put, removeById } from '../client/call'
import type { Draft, EntityRecordLoader, Page } from '../client/recordTypes'
import type { Rows } from '../client/request'

/*
 * Calls for the records that a business entity keeps about itself, such as land, members and machines. The parameter
 * for the entity's id is called `id`, `businessId` or `jyztId`, depending on the list. An update sends the whole
 * record. Photos are URLs from `storeEntityFile`, but those of outside services from `storeSnapshotFile`.
 */

/** The entity's `id`, and a search text. */
type EntityRecordSearch = Page & { id: string; search?: string }

/** Land or farm plot: the same record type, filled by two forms that each leave some fields empty. */
export interface LandRecord {
  id: string
  jyztid: string
  /** Name. */
  zymc: string
  address?: string
  /** Position, GCJ-02. */
  jd?: number | string
  wd?: number | string
  /** Measured area in mu. */
  scmjm: number | string | null
  /** A plot's outline: GeoJSON in WGS-84. Sent as an object, returned as a string in `kjwz`. */
  KJWZ?: object | null
  kjwz?: string
  /** Entered outline, GCJ-02: an array of vertices or its JSON. */
  rangeArray?: unknown[] | string | null
  /** Adjoining land: east, west, south, north. */
  dongzhi?: string
  xizhi?: string
  nanzhi?: string
  beizhi?: string
  /**
   * Nature of the land, such as "承包地". The land form stores a code in `zyxz`; the plot form stores a label there, and
   * the code in `zyxzCode`.
   */
  zyxz?: string
  zyxzCode?: string
  /** Labels of the land's source, use and type, and of its certificate's type. Only records from the plot form have codes. */
  zyly?: string
  zylyCode?: string
  tdyt?: string
  tdytCode?: string
  landType?: string
  landTypeCode?: string
  certificateType?: string
  certificateTypeCode?: string
  certificateNumber?: string
  /** Number of right holders. */
  holderNum?: number | string
  /** Term of the lease. */
  lzqxq?: string
  lzqxz?: string
  /** 1 yes, 0 no, empty if not selected. */
  isPermanentBasicLand?: number | string
  isHighLand?: number | string
  landStatusDesc?: string
  /** The previous holder of the land. */
  transName?: string
  transAddress?: string
  transCreditCode?: string
  transLar?: string
  transIdCard?: string
  transContacts?: string
  transCellphone?: string
  /** Description and remark. */
  zyms?: string
  bz?: string
  images?: string[]
  /** Attachments, or a new plot's photo. The server returns them in `pictureUrl`. */
  files?: string[]
  pictureUrl?: string[]
  /** "image" if attachments have been added. */
  dz?: string
}

export const addLandInfo = post<unknown, Draft<LandRecord>>('/portal/api/mh/tJyztTdzy/addTdzy')
export const putLandInfo = put<unknown, LandRecord>('/portal/api/mh/tJyztTdzy/updateTdzy')
export const deleteLandInfo = removeById('/portal/api/mh/tJyztTdzy/')
const getLandList = get<Rows<LandRecord>, EntityRecordSearch>(
  '/portal/api/mh/tJyztTdzy/getJyztTdzyListByJyztId',
)
export const listLand: EntityRecordLoader<LandRecord> = (page, id, search) =>
  getLandList({ ...page, id, search })

export interface Member {
  id: string
  jyztid: string
  /** Name. */
  cymc: string
  sex: number | string
  lxdh: string
  /** Identity card number. */
  cyzjhm: string
  /** Codes defined by the form. */
  career: number | string
  employmentStatus: number | string
  educationalStatus: number | string
  maritalStatus: number | string
  /** Share (%), subscribed capital, subscription date, first holding date. */
  cgbl: string
  rjcze: string | null
  rjczrq: string
  sccgrq: string
  personalPhotoList: string[] | null
  bz: string
}

/** This list uses `page`, not `pageNum`. */
const getMemberList = get<
  Rows<Member>,
  { businessId: string; keyWord?: string; page?: number; pageSize?: number }
>('/portal/api/mh/tJyztCy/getByCymcOrCyzjhm')
export const listMembers: EntityRecordLoader<Member> = (
  { pageNum: page, pageSize },
  businessId,
  keyWord,
) => getMemberList({ page, pageSize, businessId, keyWord })
export const addMemberInfo = post<unknown, Draft<Member>>('/portal/api/mh/tJyztCy/create')
export const putMemberInfo = put<unknown, Member>('/portal/api/mh/tJyztCy/update')
export const deleteMemberInfo = removeById('/portal/api/mh/tJyztCy/')

export interface Machine {
  id: string
  jyztid: string
  /** Name, kind and model. `otherdw`: a custom kind, which the form copies to `njfl`. */
  njmc: string
  njfl: string
  otherdw?: string
  xh: string
  /** Number plate, and serial number on the manufacturer's plate. */
  cph: string
  mphm: string
  /** Dealer and manufacturer. */
  jxs: string
  sccj: string
  purchaseYear: string
  /** Buyer. */
  name: string
  townShip: string
  /** Quantity. */
  sl: number | string
  /** Price and subsidy per machine, then total subsidy and total price, in yuan. */
  unitPrice: number | string
  unitSubsidy: number | string
  allSubsidy: number | string
  gmzj: number | string
  cover: string
  pictureUrl?: string[]
  files?: string[]
  /** Kind of the media in `pictureUrl`: "image" or "video"; empty in new records, which have none. */
  dz?: string
  bz: string
}

const getMachineryInfoList = get<Rows<Machine>, EntityRecordSearch>(
  '/portal/api/mh/tJyztNj/getJyztNjListByJyztId',
)
export const listMachinery: EntityRecordLoader<Machine> = (page, id, search) =>
  getMachineryInfoList({ ...page, id, search })
export const addMachineryInfo = post<unknown, Draft<Machine>>('/portal/api/mh/tJyztNj')
export const putMachineryInfo = put<unknown, Machine>('/portal/api/mh/tJyztNj')
export const deleteMachineryInfo = removeById('/portal/api/mh/tJyztNj/')

/** A fixed asset, or material for production such as seed. */
export interface Material {
  id: string
  jyztid: string
  /** "1" fixed asset, "3" production material. */
  tzlx: '1' | '3'
  mc: string
  /** Purchase: quantity, unit, date and total price. */
  gmsl: number | string
  jldw: string
  /** Custom unit, which the form copies to `jldw`. */
  otherdw?: string
  gmsj: string
  gmzj: number | string
  /** Manufacturer and production date. */
  sccj: string
  scrq: string
  bz: string
  /** Only for production materials: kind, variety, dealer. */
  wzlx?: number | string
  pz?: string
  jxs?: string
}

const getMaterialList = get<Rows<Material>, EntityRecordSearch & Pick<Material, 'tzlx'>>(
  '/portal/api/mh/tJyztScwz/getJyztScwzListByJyztId',
)
const createMaterialLister =
  (tzlx: Material['tzlx']): EntityRecordLoader<Material> =>
  (page, id, search) =>
    getMaterialList({ ...page, tzlx, id, search })
export const listFixedAssets = createMaterialLister('1')
export const listProductionMaterials = createMaterialLister('3')
export const addMaterialInfo = post<unknown, Draft<Material>>('/portal/api/mh/tJyztScwz/addScwz')
export const putMaterialInfo = put<unknown, Material>('/portal/api/mh/tJyztScwz')
export const deleteMaterialInfo = removeById('/portal/api/mh/tJyztScwz/')

/** A technical service of the entity, with its expert. */
export interface TechnicalService {
  id: string
  jyztid: string
  /** Name. */
  jsfw: string
  /** The expert's name, phone and description. */
  lxzj: string
  zjdh: string
  zjsm: string
  /** Day of the service. */
  jsfwsj: string
  bz: string
}

const getServicesList = get<Rows<TechnicalService>, Page & { jyztId: string; search?: string }>(
  '/portal/api/mh/tJyztJsfw/getJyztJsfwListForSearch',
)
export const listTechnicalServices: EntityRecordLoader<TechnicalService> = (page, jyztId, search) =>
  getServicesList({ ...page, jyztId, search })
export const addServiceInfo = post<unknown, Draft<TechnicalService>>('/portal/api/mh/tJyztJsfw')
export const putServiceInfo = put<unknown, TechnicalService>('/portal/api/mh/tJyztJsfw')
export const deleteServiceInfo = removeById('/portal/api/mh/tJyztJsfw/')

/** A service that the entity offers to the public, such as a machine for hire. */
export interface OutsideService {
  id: string
  jyztid: string
  /** Title. */
  bt: string
  /** Label of the kind of service. */
  fwlx: string
  /** First and last day. */
  fwsjq: string
  fwsjz: string
  /** Address, and its position in GCJ-02. */
  dz: string
  jd: number | string
  wd: number | string
  /** Description. */
  sm: string
  /** A single photo or video, as an object or as its JSON string. */
  photoList: ({ url: string } | string)[] | null
  /** `photoList` as JSON: in `zp` for a photo, in `sp` for a video. */
  zp: string
  sp: string
  fileType?: 'image' | 'video' | ''
}

/** This list uses `page`, not `pageNum`. */
const getExternalServicesList = get<
  Rows<OutsideService>,
  { businessId: string; title?: string; page?: number; pageSize?: number }
>('/portal/api/tJyztDwfw/getByTitleAndType')
export const listOutsideServices: EntityRecordLoader<OutsideService> = (
  { pageNum: page, pageSize },
  businessId,
  title,
) => getExternalServicesList({ page, pageSize, businessId, title })
export const addExternalServices = post<unknown, Draft<OutsideService>>('/portal/api/tJyztDwfw')
export const putExternalServices = put<unknown, OutsideService>('/portal/api/tJyztDwfw')
export const deleteExternalServices = removeById('/portal/api/tJyztDwfw/')

/** Returns an entity's contact person, who is prefilled in new products and posts. */
export const getEntityContact = get<{ lxr: string; lxdh: string } | null, { businessId: string }>(
  '/portal/api/app/mh/tJyglJyzt/getLinkmanAndPhoneById',
)

/** An entity in the administrators' list. */
export interface EntityOverview {
  id: string
  businessName: string
  /** Social credit code. */
  code: string
  /** Type: usually an `id` of the dictionary "经营主体类型". */
  businessType: string
  contacts: string
  contactPhone: string
  /** Time when a user claimed the entity. */
  claimTime: string
  /** Region. */
  codeText: string
}

interface EntityOverviewSearch {
  /** Part of the name. */
  keyWord?: string
  /** A `dictCode` of the dictionary "用户标签". */
  identity?: string
  businessType?: string
  /** Region code. */
  code?: string
  page?: number
  pageSize?: number
}

export const getEntityOverviews = get<
  { records: EntityOverview[]; total: number },
  EntityOverviewSearch
>('/portal/api/mh/tJyglJyzt/businessExpertPage')
