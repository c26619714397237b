import { call, del, getByPost, post, put } from '../client/call'
import { hasNoRows, withRequiredLogin, withVerifiedLogin } from '../client/callsWithLogin'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import { withQuery } from '../client/transport'

/** Data of a snapshot ("随手拍"): photos or a video with a place, published by a user. */
interface SnapshotFacts {
  name: string
  /** One of the five groups, such as "乡村游". */
  clapType: string
  /** Kind within the group, such as "旅游景点". */
  clapLowLevel: string
  /** Type of `file`; if missing, pictures. */
  fileType?: 'picture' | 'video'
  shortRecommend?: string
  experienceFeelings?: string
  ruralExperienceType?: string
  sellMethod?: string
  productCount?: string
  /** A number, or "面议". */
  productPrice?: string
  productUnit?: string
  marketStartTime?: string
  marketEndTime?: string
  /** Official responsible for the river ("河长"). */
  riverLength?: string
  /** Official responsible for the forest ("林长"). */
  forestLength?: string
  linkman?: string
  contact?: string
  address?: string
  /** Name of the place selected on the map, shown if `address` is empty. */
  location?: string
  /** Longitude, WGS-84. */
  jd: number | string
  /** Latitude, WGS-84. */
  wd: number | string
  rangeArray?: [number, number][][]
  geojson?: string
  /** Region code of the place. */
  dictCode?: number | string
  /** Name of that region. */
  dictName?: string
}

/** A snapshot as sent by the server. */
export interface Snapshot extends SnapshotFacts {
  id: string
  /** User id of the author. */
  userId: string
  nickName?: string
  /** "headimg.png": no avatar. */
  head_img?: string
  /** JSON array of file URLs, or a single URL. A URL may be followed by ";" and more text. */
  file?: string
  /** Pictures of the visitor's experience, in the same format as `file`. */
  feelingPictures?: string
  publishTime: string
  /** "待审核", "审核不通过" or "审核通过". */
  shzt?: string
  /** Rejection reason. */
  auditOpinion?: string
  collectNum: number
  commentNum: number
  /** Overall rating in stars. */
  comprehensiveVo?: number | string
  isCollect?: number | string
}

/** A snapshot as sent by a form; `id` only when editing. */
export interface SnapshotDraft extends SnapshotFacts {
  id?: string
  file: string[]
  feelingPictures?: string[]
}

export interface SnapshotComment {
  id: string
  comment: string
  commentUsername: string
  commentHeadImg?: string
  /** Stars, 1 to 5. */
  level: number
  /** The stars as text. */
  levelVo: string
  publishTime: string
}

export interface SnapshotSearch extends Page {
  name?: string
  clapType?: string
  /** Kind within the group, such as "旅游景点". */
  nextLevel?: string
  area?: string
  specialSort?: '' | 'comment' | 'collect' | 'good'
  /** Maximum distance from `jd` and `wd`, such as "1公里". */
  distance?: string
  jd?: number | string
  wd?: number | string
  dictCode?: number | string
}

interface OwnSnapshotSearch extends Page {
  userId: string
  name?: string
}

interface FavouriteSnapshot {
  clapId: string
  userId: string
}

const snapshotListPath = '/brenu/api/tClapInfo/selectByNextLevel'

export const getSnapshots = getByPost<Rows<Snapshot>, SnapshotSearch>(snapshotListPath)
/** Returns the snapshots for the list of latest posts, from the same endpoint as `getSnapshots`. */
export const getHomeSnapshots = getByPost<Rows<Snapshot>, SnapshotSearch>(snapshotListPath, {
  queryKeys: ['nextLevel'],
})
export const getSnapshot = withVerifiedLogin(
  getByPost<Snapshot | null, { clapId: string }>('/brenu/api/tClapInfo/getClapDetail', {
    queryKeys: ['clapId'],
  }),
)
/** The user's own snapshots; `xzqh` limits them to one region. */
export const getOwnSnapshots = withRequiredLogin(
  (search: OwnSnapshotSearch & { xzqh?: string }) => {
    const { userId, pageNum, pageSize, name = '', xzqh: dictCode = '' } = search
    const query = { userId, pageNum, pageSize, name, dictCode }
    const path = withQuery('/brenu/api/tClapInfo/myClapInfo', query)
    return call<Rows<Snapshot> | null>(path, search, 'post', { isWrite: false })
  },
  hasNoRows,
)

export const getCollectedSnapshots = withRequiredLogin(
  getByPost<Rows<Snapshot> | null, OwnSnapshotSearch>('/brenu/api/tClapInfo/myCollectSecond', {
    queryKeys: ['userId', 'pageNum', 'pageSize', 'name'],
  }),
  hasNoRows,
)
export const getSnapshotComments = getByPost<
  Rows<SnapshotComment> | null,
  Page & { clapId: string }
>('/brenu/api/tClapInfo/getCommentsByClapId', { queryKeys: ['clapId', 'pageNum', 'pageSize'] })

export const addSnapshot = post<unknown, SnapshotDraft>('/brenu/api/tClapInfo')
export const updateSnapshot = put<unknown, SnapshotDraft>('/brenu/api/tClapInfo')
/** Deletes snapshots by their ids. */
export const deleteSnapshots = del<unknown, string[]>('/brenu/api/tClapInfo')
/** Sends a comment, which appears only after its approval. */
export const commentOnSnapshot = post<unknown, { clapId: string; comment: string; level: number }>(
  '/brenu/api/tClapInfo/addComment',
)
export const collectSnapshot = post<unknown, FavouriteSnapshot>('/brenu/api/tUserCollect')
export const uncollectSnapshot = (favourite: FavouriteSnapshot) =>
  call<unknown>(
    `/brenu/api/tUserCollect/cancelCollect/${encodeURIComponent(favourite.clapId)}`,
    favourite,
    'delete',
  )
/** The result is the `msg` of the reply: "已收藏" (favourite) or "待收藏" (not a favourite). */
export const isSnapshotCollected = getByPost<unknown, FavouriteSnapshot>(
  '/brenu/api/tUserCollect/isCollected',
  { queryKeys: ['clapId', 'userId'] },
)
