import { del, get, post, put } from '../client/call'
import type { Draft, EntityRecordLoader, Page } from '../client/recordTypes'
import type { Rows } from '../client/request'

/** A post by which an entity offers or seeks farm materials. */
export interface MaterialPost {
  id: string
  jyztid: string
  jyztmc: string
  /** 0 for "物资提供", 1 for "物资需求"; `materialType` is that label. */
  supplyOrDemand: number | string
  materialType: string
  /** Kind of material, as text. */
  wzlx: string
  /** Title. */
  bt: string
  /** First and last day. */
  xqsjq: string
  xqsjz: string
  /** Quantity and unit; `otherValue` is a custom unit. */
  xqsl: number | string | null
  sldw: string
  otherValue: string
  /** Description. */
  sm: string
  /** Address, and its position in GCJ-02. */
  dz: string
  jd: number | string
  wd: number | string
}

export const getMaterialPosts = get<Rows<MaterialPost>, Page & { jyztid: string; bt?: string }>(
  '/portal/api/tJyztWzxq/list',
)
export const listMaterialPosts: EntityRecordLoader<MaterialPost> = (page, jyztid, bt) =>
  getMaterialPosts({ ...page, jyztid, bt })
export const addMaterialPost = post<unknown, Draft<MaterialPost>>('/portal/api/tJyztWzxq')
export const updateMaterialPost = put<unknown, MaterialPost>('/portal/api/tJyztWzxq')
export const deleteMaterialPosts = del<null, string[]>('/portal/api/tJyztWzxq')
