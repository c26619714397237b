import { get, getById, removeById } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import type { CollectedKind } from './collectionCalls'
import type { LabourApplication, LabourPost } from './labourPostCalls'

/** Where the device is, WGS-84; both empty while nobody knows. The server tells distances from there. */
interface Here {
  jd: number | ''
  wd: number | ''
}

/** A post as lists give it. */
export interface PostRow extends LabourPost {
  createTime: string
  /** Label of the kind of work. */
  workType: string
  businessName: string
  /** Kilometres from the asker; may be missing. */
  distance?: number | string | null
  /** 1 at the top of the lists. */
  topping?: number
  /** How many have applied. */
  peopleNum?: number
}

interface Posts {
  records: PostRow[]
  total: number
}

interface PostSearch extends Here {
  /** "0" for posts that seek workers, "1" for people who seek work. */
  supplyOrDemand: '0' | '1'
  /** Part of the title. */
  bt: string
  /** Kilometres around the device: "10", "20" or "30". */
  distance?: string
  /** How often it is paid, such as "按日支付". */
  jszq?: string
  /** A `dictCode` of the dictionary "劳务供需工种". */
  xqgz?: string
  /** Region. */
  code?: string
  /** Of one entity only. */
  jyztid?: string
}

export const getMarketLabourPosts = get<Posts, Page & PostSearch>(
  '/portal/api/app/tJyztLwxq/getPageList',
)

/** A post on its own page. */
export interface PostDetail extends PostRow {
  /** Picture and phone of the entity. */
  headImg?: string
  phone?: string
  /** 1 once the user has applied, else 0; missing where he can't. */
  isApply?: number | string | null
  /** Of the place. */
  name?: string
}

export const getMarketLabourPost = getById<PostDetail | null>('/portal/api/app/tJyztLwxq/')
export const deleteLabourPost = removeById('/portal/api/app/tJyztLwxq/')

export const getCollectedLabourPosts = get<
  Posts,
  Page & Here & { serviceType: CollectedKind; userId: string }
>('/portal/api/app/tJyztLwxq/getCollectLabor')

/** An application as the post's owner reads it. */
interface ReceivedApplication extends LabourApplication {
  id: string
  createTime: string
  /** 1 once he has read it. */
  isCheck: number
}

export const getReceivedApplications = get<
  Rows<ReceivedApplication>,
  Page & { jyztId: string; lwxqId: string; isCheck: 0 | 1 }
>('/portal/api/app/tJyztWorkApply/list')
export const getReceivedApplication = getById<ReceivedApplication | null>(
  '/portal/api/app/tJyztWorkApply/',
)
/** How many unread ones the entity's posts have. */
export const countUnreadApplications = get<number | null, { jyztId: string }>(
  '/portal/api/app/tJyztWorkApply/unReadRecord',
)
