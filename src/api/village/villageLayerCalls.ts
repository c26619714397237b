import { get, getById, post, put, removeById } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import type { TradingRow, TradingSearch } from '../trading/tradingListCalls'
import type { VillageResource } from './villageResourceCalls'

/** Shape to save, a GeoJSON FeatureCollection: an object if newly drawn, else the JSON string from the server. */
type DraftShape = string | object | null

/** A record with an optional shape on the map. */
interface MappedRecord {
  id: string
  mapData?: string | null
}

/** A culture or tourism record. */
export interface VillageCulture extends MappedRecord {
  title?: string | null
  /** A `dictCode` of "乡村文旅类型". */
  type?: string | null
  /** A summary, rich text. */
  htmlContent?: string | null
  picture?: string | null
  createTime?: string | null
  /** Contact: name and telephone. */
  someone?: string | null
  contact?: string | null
  /** Rich text. */
  content?: string | null
}

/** A homestay has the fields of a culture record, except `type`. */
export type VillageHomestay = Omit<VillageCulture, 'type'>

/** `code`: region code of the village. */
type HomestayDraft = Pick<
  VillageHomestay,
  'title' | 'someone' | 'contact' | 'content' | 'picture'
> & {
  code?: string
  mapData: DraftShape
}
type CultureDraft = HomestayDraft & Pick<VillageCulture, 'type'>

/** `isUp` 1: published only. */
type CultureSearch = Page & { villageId: string; type: string; isUp: 1 }

export const getVillageCultures = get<Rows<VillageCulture>, CultureSearch>(
  '/portal/api/portals/villageCulture/list',
)
export const getVillageCulture = getById<VillageCulture | null>(
  '/portal/api/villageCulture/getNoLogin/',
)
export const createVillageCulture = post<null, CultureDraft>('/portal/api/villageCulture')
export const updateVillageCulture = put<null, CultureDraft & { id: string }>(
  '/portal/api/villageCulture',
)
export const removeVillageCulture = removeById('/portal/api/villageCulture/')

export const getVillageHomestays = get<
  Rows<VillageHomestay>,
  Page & { villageId: string; isUp: 1 }
>('/portal/api/villageHomestay/noLogin/list')
export const createVillageHomestay = post<null, HomestayDraft>('/portal/api/villageHomestay')
export const updateVillageHomestay = put<null, HomestayDraft & { id: string }>(
  '/portal/api/villageHomestay',
)
export const removeVillageHomestay = removeById('/portal/api/villageHomestay/')

export interface VillagePlan extends MappedRecord {
  name?: string | null
  /** Codes of "本村规划类型": the plan's type, then its parent, each followed by ",". */
  type?: string | null
  /** Name of its type. */
  typeText?: string | null
  /** Contact: name and telephone. */
  contact?: string | null
  phone?: string | null
  /** Image URL. */
  url?: string | null
  /** Rich text. */
  introduction?: string | null
  /** Summary of `introduction`. */
  introductionText?: string | null
}

type PlanDraft = Omit<VillagePlan, 'id' | 'mapData' | 'typeText' | 'introductionText'> & {
  /** Region code of the village. */
  code?: string
  mapData: DraftShape
}

/** `type`: code of a plan kind; `isShow` 1: published only. */
export const getVillagePlans = get<
  VillagePlan[] | null,
  { villageId: string; type: string; isShow: 1 }
>('/portal/api/villagePlan/getAllByVillageId')
export const createVillagePlan = post<null, PlanDraft>('/portal/api/villagePlan')
export const updateVillagePlan = put<null, PlanDraft & { id: string }>('/portal/api/villagePlan')
export const removeVillagePlan = removeById('/portal/api/villagePlan/')

/** An asset owned by the village. `location`: codes of province, city and county. */
type AssetDraft = Partial<Omit<VillageResource, 'id' | 'gemo'>> & {
  location?: string[]
  gemo?: DraftShape
}

/** `xzqh`: region code of the village; `shzt` 1: approved only. */
export const getVillageAssets = get<
  Rows<VillageResource>,
  { xzqh: string; jypz: string; size: number; shzt: 1 }
>('/portal/api/portals/tVillageResource/list')
export const createVillageAsset = post<null, AssetDraft>(
  '/portal/api/tVillageResourse/mh/inputResourse',
)
export const updateVillageAsset = put<null, AssetDraft & { id: string; fbzt: '0' }>(
  '/portal/api/tVillageResourse',
)
export const removeVillageAsset = removeById('/portal/api/tVillageResourse/')

/** A property right offered in the village's region. */
export interface VillageListing extends TradingRow {
  /** Outline: latitude and longitude of each vertex joined by ":", vertices joined by ";", rings by ",". */
  jzd?: string | null
  /** Rich text. */
  content?: string | null
}

/** `orderlx`: sort key like `orderLx`; some village pages send the name in lower case. */
type ListingSearch = TradingSearch & {
  orderlx?: 1
  optionsxzqh?: string
  xzzt?: string
}

export const getVillageListings = get<Rows<VillageListing>, ListingSearch>(
  '/portal/api/mh/tJyglJyxxTdjyq/list',
)
/** Limits `getVillageListings` to published listings; biddings have their own list. */
export const publishedListingFilter = { shzt: 2, shjg: 1, fbzt: 1, lzjyfs: '2,3' } as const
