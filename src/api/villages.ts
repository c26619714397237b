import { call, get, getById, put } from './call'
import type { Page } from './paging'
import type { VillageMember } from './villagePeople'

/** A business entity as a village's own lists tell it. */
export interface VillageEntity {
  id: string
  /** Name. */
  jyztmc: string
  /** Address of its logo. */
  businessHead?: string | null
  /** Contact: name and telephone. */
  lxr?: string | null
  lxdh?: string | null
  addr?: string | null
}

/** The same entity in the list of all, where the logo has another name. */
export interface VillageEntityRow extends Pick<VillageEntity, 'id' | 'jyztmc' | 'addr'> {
  btt?: string | null
}

/** A collective economic organisation. */
interface VillageCollective {
  /** Name, picture and introduction. */
  jyztmc: string
  btt?: string | null
  jj?: string | null
}

export interface VillageRecord {
  id: string
  name: string
  /** Region code of the village. */
  dictCode: string
  /** The codes from the province down to the village itself. */
  codeList?: string[] | null
  /** JSON text of a GeoJSON Feature: the border. Some villages have none stored. */
  coordinateJson?: string | null
  /** Longitude and latitude, WGS-84. */
  jd?: number | string | null
  wd?: number | string | null
  address?: string | null
  /** Contact person and telephone; the server spells it so. */
  contacts?: string | null
  countactsPhone?: string | null
  introduction?: string | null
  /** Head the pages of investment and of culture. */
  investIntroduce?: string | null
  cultureIntroduce?: string | null
  /** About its business entities. */
  shortIntroduce?: string | null
  villagePictureList?: { url: string }[] | null
  /** Names of the five administrative levels. */
  provinceLevel?: string
  cityLevel?: string
  countyLevel?: string
  townLevel?: string
  villageLevel?: string
  tJyglJyztList?: VillageEntity[] | null
  villageMembersDTOList?: Omit<VillageMember, 'id'>[] | null
  tJyglJtjjzzList?: VillageCollective[] | null
}

export interface VillageRow {
  id: string
  name: string
  introduction?: string | null
  photos?: string[] | null
}

/** What the platform counts over all villages. */
export interface VillageFigures {
  villageCount?: number
  businessCount?: number
  /** Asset resources, culture and tourism records, property-rights trades. */
  assetsCount?: number
  cultureCount?: number
  propertyRightCount?: number
}

/** A page of the lists that call their rows `records`. */
export interface Records<Row> {
  records: Row[]
  total: number
}

/** `code`: the deepest region chosen, on the level that `level` counts; 0 for none. */
type VillageSearch = Page & { name: string; code: string; level: number }

export const getVillageDataApi = get<VillageFigures | null>(
  '/portal/api/portals/villageInfo/getData',
)
export const getVillageListApi = get<Records<VillageRow>, VillageSearch>(
  '/portal/api/portals/villageInfo/getPageList',
)
/** The whole record comes with flag 1. */
export const getVillageMessageId = (id: string, flag = 1) =>
  call<VillageRecord | null>(
    `/portal/api/portals/villageInfo/getVillageInfoById/${encodeURIComponent(id)}`,
    { flag },
    'get',
  )
/** For a logged-in user: with the entities that he may see. */
export const getVillageInfoByLoginApi = (id: string, query = { flag: 1 }) =>
  call<VillageRecord | null>(
    `/portal/api/portals/villageInfo/getVillageInfoByIdLogin/${encodeURIComponent(id)}`,
    query,
    'get',
  )
export const getBussinessAll = getById<VillageEntityRow[] | null>(
  '/portal/api/villageInfo/getAllBusinessByVillageId/',
)

export interface VillageAddress {
  id: string
  province: string
  city: string
  county: string
  town: string
  village: string
}

/** Villages by a part of their name. Code 204: none has it. */
export const getVillageName = get<VillageAddress[] | null, { village: string }>(
  '/portal/api/villageInfo/getVillageAddrByVillageName',
)

/** A product of a business entity in the village. */
export interface VillageProduct {
  id: string
  /** Name, description, price and its unit. */
  mc: string
  cpms?: string | null
  cpjg?: number | string | null
  cldw?: string | null
  /** The last one is the cover. */
  pictureUrl?: string[] | null
}

/** `code`: region code of the village; `type`: a first-level code of "农产品分类", empty for all. */
export const getVillageProductApi = get<
  Records<VillageProduct>,
  Page & { code: string; type: string }
>('/portal/api/mh/tJyztCp/getCpListByBusinessIdAndType')

/** The village that a user lives in: names of its levels, and the codes down to the town. */
export interface ResidentVillage {
  provinceLevel: string
  cityLevel: string
  countyLevel: string
  townLevel: string
  villageLevel: string
  provinceCode: string
  cityCode: string
  countyCode: string
  townCode: string
}

export const getNewResidentInfoByPhone = get<ResidentVillage | null, { userId: string }>(
  '/portal/api/villageInfo/getNewResidentInfoByPhone',
)

type VillageBasics = Pick<
  VillageRecord,
  | 'id'
  | 'name'
  | 'provinceLevel'
  | 'cityLevel'
  | 'countyLevel'
  | 'townLevel'
  | 'villageLevel'
  | 'address'
  | 'introduction'
  | 'jd'
  | 'wd'
> & { completeAddress: string }

export const updateVillageBasicInfoIn = put<null, VillageBasics>(
  '/portal/api/villageInfo/updateInfoInApp',
)
export const updateVillageBannerInfoIn = put<
  null,
  Pick<VillageRecord, 'id' | 'villagePictureList'>
>('/portal/api/villageInfo/updatePhotoInApp')

/** Whether the user may add, change and delete the village's records. */
export const checkUserHavePermission = get<boolean | null, { userId: string; villageId: string }>(
  '/portal/api/villagePermission/isPermission',
)
