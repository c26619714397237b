import type { VillageEntity, VillageRecord } from '@/store/useVillageStore'
import { call, get, getById, put } from '../client/call'
import { withVerifiedLogin } from '../client/callsWithLogin'
import type { Page } from '../client/recordTypes'

/** A row in the list of a village's business entities; `btt` is the logo. */
interface VillageEntityRow extends Pick<VillageEntity, 'id' | 'jyztmc' | 'addr'> {
  btt?: string | null
}

interface VillageRow {
  id: string
  name: string
  introduction?: string | null
  photos?: string[] | null
}

/** Platform totals over all villages. */
interface VillageFigures {
  villageCount?: number
  businessCount?: number
  /** Numbers of asset resources, culture and tourism records, and property-rights trades. */
  assetsCount?: number
  cultureCount?: number
  propertyRightCount?: number
}

/** A page of a list whose rows are in `records`. */
export interface Records<Row> {
  records: Row[]
  total: number
}

/** `code`: code of the selected region; `level`: its level, 0 if no region is selected. */
type VillageSearch = Page & { name: string; code: string; level: number }

export const getVillageFigures = get<VillageFigures | null>(
  '/portal/api/portals/villageInfo/getData',
)
export const getVillages = get<Records<VillageRow>, VillageSearch>(
  '/portal/api/portals/villageInfo/getPageList',
)
/** `flag` 1 returns the full record. */
export const getVillage = (id: string, flag = 1) =>
  call<VillageRecord | null>(
    `/portal/api/portals/villageInfo/getVillageInfoById/${encodeURIComponent(id)}`,
    { flag },
    'get',
  )
/** Like `getVillage`, but requires a login. */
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
  /** Picture URLs. The last picture is the cover. */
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
export const mayEditVillage = withVerifiedLogin(
  get<boolean | null, { userId: string; villageId: string }>(
    '/portal/api/villagePermission/isPermission',
  ),
)
