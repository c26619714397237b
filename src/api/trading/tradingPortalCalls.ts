import { get } from '../client/call'

export interface Banner {
  id: string
  /** Its address. */
  imgname: string
  jumpUrl?: string
}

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
