import { get } from '../client/call'

export interface Banner {
  id: string
  /** Image URL. */
  imgname: string
  jumpUrl?: string
}

/** Regions whose names have the same initial letter. */
export interface RegionGroup {
  initial: string
  list: { id?: string; name: string; code: string }[]
}

export const getRegionGroups = get<RegionGroup[] | null>('/portal/api/mh/commonDict/selectXZQHS')
/** Like `getRegionGroups`, but returns counties as well as cities. */
export const getTradingRegionGroups = get<RegionGroup[] | null>(
  '/portal/api/mh/commonDict/selectCqXzqhList',
)
