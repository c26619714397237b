import type { VillageEntity, VillageRecord } from '@/store/useVillageStore'
import { call, get, getById, put } from '../client/call'
import type { Page } from '../client/recordTypes'
import { forKnownUser } from '../client/whoAsks'

/** An entity in the list of all of a village, where the logo has another name. */
interface VillageEntityRow extends Pick<VillageEntity, 'id' | 'jyztmc' | 'addr'> {
  btt?: string | null
}

interface VillageRow {
  id: string
  name: string
  introduction?: string | null
  photos?: string[] | null
}

/** What the platform counts over all villages. */
interface VillageFigures {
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

export const getVillageFigures = get<VillageFigures | null>(
  '/portal/api/portals/villageInfo/getData',
)
export const getVillages = get<Records<VillageRow>, VillageSearch>(
  '/portal/api/portals/villageInfo/getPageList',
)
/** The whole record comes with flag 1. */
export const getVillage = (id: string, flag = 1) =>
  call<VillageRecord | null>(
    `/portal/api/portals/villageInfo/getVillageInfoById/${encodeURIComponent(id)}`,
    { flag },
    'get',
  )
/** For a logged-in user: with the entities that he may see. */
export const getVillageAsUser = (id: string, query = { flag: 1 }) =>
  call<VillageRecord | null>(
    `/portal/api/portals/villageInfo/getVillageInfoByIdLogin/${encodeURIComponent(id)}`,
    query,
    'get',
  )
export const getVillageEntities = getById<VillageEntityRow[] | null>(
  '/portal/api/villageInfo/getAllBusinessByVillageId/',
)

/** A product of a business entity in the village. */
interface VillageProduct {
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
export const getVillageProducts = get<
  Records<VillageProduct>,
  Page & { code: string; type: string }
>('/portal/api/mh/tJyztCp/getCpListByBusinessIdAndType')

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

export const updateVillageBasics = put<null, VillageBasics>(
  '/portal/api/villageInfo/updateInfoInApp',
)
export const updateVillagePictures = put<null, Pick<VillageRecord, 'id' | 'villagePictureList'>>(
  '/portal/api/villageInfo/updatePhotoInApp',
)

/** Whether the user may add, change and delete the village's records. */
export const mayEditVillage = forKnownUser(
  get<boolean | null, { userId: string; villageId: string }>(
    '/portal/api/villagePermission/isPermission',
  ),
)
