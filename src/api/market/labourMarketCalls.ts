import { get, getById, removeById } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import type { CollectedKind } from './collectionCalls'
import type { LabourApplication, LabourPost } from './labourPostCalls'

/** The phone's position, WGS-84, from which the server calculates distances; both empty while unknown. */
interface DevicePosition {
  jd: number | ''
  wd: number | ''
}

/** A labour post in a list. */
export interface PostRow extends LabourPost {
  createTime: string
  /** Label of the kind of work. */
  workType: string
  businessName: string
  /** Distance from the user in km; may be missing. */
  distance?: number | string | null
  /** 1: pinned to the top of the market's lists. */
  topping?: number
  /** Number of applicants. */
  peopleNum?: number
}

interface LabourPostList {
  records: PostRow[]
  total: number
}

interface PostSearch extends DevicePosition {
  /** "0" for posts that seek workers, "1" for people who seek work. */
  supplyOrDemand: '0' | '1'
  /** Part of the title. */
  bt: string
  /** Maximum km from the device: "10", "20" or "30". */
  distance?: string
  /** Pay period, such as "按日支付". */
  jszq?: string
  /** A `dictCode` of the dictionary "劳务供需工种". */
  xqgz?: string
  /** Region code. */
  code?: string
  /** Only this entity's posts. */
  jyztid?: string
}

export const getMarketLabourPosts = get<LabourPostList, Page & PostSearch>(
  '/portal/api/app/tJyztLwxq/getPageList',
)

/** A labour post with all details, for its page. */
export interface PostDetail extends PostRow {
  /** Picture and phone of the entity. */
  headImg?: string
  phone?: string
  /** 1 if the user has applied, else 0; missing if the user can't apply. */
  isApply?: number | string | null
  /** The workplace's name. */
  name?: string
}

export const getMarketLabourPost = getById<PostDetail | null>('/portal/api/app/tJyztLwxq/')
export const deleteLabourPost = removeById('/portal/api/app/tJyztLwxq/')

export const getCollectedLabourPosts = get<
  LabourPostList,
  Page & DevicePosition & { serviceType: CollectedKind; userId: string }
>('/portal/api/app/tJyztLwxq/getCollectLabor')

/** A job application as the owner of the labour post receives it. */
interface ReceivedApplication extends LabourApplication {
  id: string
  createTime: string
  /** 1 once the owner has read the application. */
  isCheck: number
}

export const getReceivedApplications = get<
  Rows<ReceivedApplication>,
  Page & { jyztId: string; lwxqId: string; isCheck: 0 | 1 }
>('/portal/api/app/tJyztWorkApply/list')
export const getReceivedApplication = getById<ReceivedApplication | null>(
  '/portal/api/app/tJyztWorkApply/',
)
/** Counts the unread applications for the entity's posts. */
export const countUnreadApplications = get<number | null, { jyztId: string }>(
  '/portal/api/app/tJyztWorkApply/unReadRecord',
)
