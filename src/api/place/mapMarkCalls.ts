import { getByPost } from '../client/call'
import type { Rows } from '../client/request'
import type { EntityPoint } from '../people/businessEntityCalls'

/** North-west and south-east corner as [longitude, latitude], WGS-84. */
export type MapExtent = [[number, number], [number, number]]

/** A map marker. The server sends more fields, for the cards below the map. */
export interface MapPoi {
  id: string | number
  /** Kind of place, which selects the pin in `pinPictures.ts`. Markers without a pin there aren't shown. */
  iconName: string
  /** [longitude, latitude]. If an element is empty, `jd` or `wd` is used instead. */
  iconLocation?: readonly (number | string)[] | null
  jd?: number | string | null
  wd?: number | string | null
  /** Label under the marker. */
  sight?: string | null
  address?: string | null
}

/** A snapshot ("随手拍") as the map and its card show it. */
export interface SnapshotPoi extends MapPoi {
  name: string
  /** Kind of snapshot, such as "旅游景点". */
  clapLowLevel: string
  collectNum: number
  commentNum: number
  /** JSON array of file URLs, or a single URL. */
  file?: string
  nickName?: string
  publishTime?: string
}

interface MapQuery {
  pageSize: number
  /** Empty until the map reports its first extent. */
  range: MapExtent | []
  city: string
}

interface SnapshotMapQuery extends MapQuery {
  name?: string
  /** Group of kinds, such as "乡村游"; empty for all. */
  currentLevel?: string
  /** Kind of place within the group. */
  nextLevel?: string
  specialSort?: '' | 'comment' | 'collect' | 'good'
  /** Label of `specialSort`. */
  Sort?: string
}

interface EntityMapQuery extends MapQuery {
  /** Id of the entity's kind; empty for all. */
  xz?: string
  sort?: '' | 'orderLx'
}

export const getSnapshotMarkers = getByPost<Rows<SnapshotPoi>, SnapshotMapQuery>(
  '/brenu/api/tClapInfo/selectByNameIconNoLogin',
)
/** Returns the user's own snapshots. */
export const getMyMarks = getByPost<Rows<SnapshotPoi>>('/brenu/api/tClapInfo/selectByNameIcon')
export const getCollectMarks = getByPost<Rows<SnapshotPoi>>(
  '/brenu/api/tClapInfo/selectByCollectIcon',
)
export const getEntityMarks = getByPost<Rows<EntityPoint>, EntityMapQuery>(
  '/portal/api/mh/tJyglJyzt/getBusinessMapIcon',
)
