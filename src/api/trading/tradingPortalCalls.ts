import { get } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'

export interface Banner {
  id: string
  /** Its address. */
  imgname: string
  jumpUrl?: string
}

export const getBanners = get<Rows<Banner>, Page & { type: string; xzqh?: string }>(
  '/portal/api/mh/tImages/showImages',
)
/** Regions under the capital letter that their names begin with. */
export interface RegionGroup {
  initial: string
  list: { id?: string; name: string; code: string }[]
}

export const getRegionGroups = get<RegionGroup[] | null>('/portal/api/mh/commonDict/selectXZQHS')
/** The regions that the trading lists filter by. */
export const getTradingRegionGroups = get<RegionGroup[] | null>(
  '/portal/api/mh/commonDict/selectCqXzqhList',
)
export const getServiceSites = get<unknown, object>('/portal/api/mh/tServicesSites/mh/mhlist')
