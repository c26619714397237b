import { del, get, getById, post, put } from '../client/call'
import type { Draft, Page } from '../client/recordTypes'
import type { Rows } from '../client/request'

/** A post by which an entity seeks workers or work. */
export interface LabourPost {
  id: string
  jyztid: string
  jyztmc: string
  /** Title. */
  bt: string
  /** 0 for "找工人", 1 for "找工作"; `laborType` is that label. */
  supplyOrDemand: number | string
  laborType: string
  /** Kind of work, a `dictCode` of the dictionary "劳务供需工种", and its label. */
  xqgz: string
  xqgzText: string
  /** Number of people. */
  xqrs: number | string
  /** Pay in yuan, or "面议"; pay period, such as "按日支付". */
  jg: string
  jszq: string
  /** First and last day of the work. */
  xqsjq: string
  xqsjz: string
  /** Address, and its position in GCJ-02. */
  gzdd: string
  jd: number | string
  wd: number | string
  /** Description. */
  yq: string
  lxr: string
  lxdh: string
  photoList: string[] | null
}

/** Returns the labour posts of one entity. */
export const getOwnLabourPosts = get<Rows<LabourPost>, Page & { jyztid: string; bt?: string }>(
  '/portal/api/tJyztLwxq/list',
)
export const getLabourPost = getById<LabourPost | null>('/portal/api/app/tJyztLwxq/')
export const addLabourPost = post<unknown, Draft<LabourPost>>('/portal/api/tJyztLwxq')
export const updateLabourPost = put<unknown, LabourPost>('/portal/api/tJyztLwxq')
export const deleteLabourPosts = del<null, string[]>('/portal/api/tJyztLwxq')

/** A job application for a labour post. */
export interface LabourApplication {
  /** Ids of the labour post and of the entity that published it. */
  lwxqId: string
  jyztId: string
  name: string
  introduce: string
  phone: string
  pictures: string[]
}

export const applyForWork = post<unknown, LabourApplication>('/portal/api/app/tJyztWorkApply')
