import { get, post, put, removeById } from '../client/call'
import type { Draft, Page } from '../client/recordTypes'
import type { Rows } from '../client/request'

/** Seed, fertiliser and whatever else was bought for the plots. */
export interface FarmInput {
  id: string
  jyztId: string
  /** Class and sub-class: ids of the tree of input classes, with the name that the form shows. */
  cpfl: string
  pz: string
  cpflText: string
  /** The subclass again, as the field that the list filters by. */
  classifyId: string
  name: string
  number: number | string
  /** As its label, such as "克". */
  unit: string
  /** Total price in yuan. */
  totalAmount: number | string
  /** The plots: ids, and names as the form keeps them; each joined by ",". */
  dkIds: string
  plantPlot: string
  /** "2024-03-05 09:30:00" */
  purchaseTime: string
  pictures: string[]
  remark: string
  /** Added by the server: names of the plots, and the class with the names and ids of its two levels. */
  dkIdsStr?: string
  classifyName?: string
  productTypeVo?: {
    classifyVo1: string
    classifyVo2: string
    classify1: string
    classify2: string
  } | null
}

export const getFarmInputs = get<
  Rows<FarmInput>,
  Page & {
    jyztId: string
    /** A sub-class; empty for all. */
    classifyId?: string
  }
>('/portal/api/app/tJyztMyProduct/list')
export const addFarmInput = post<unknown, Draft<FarmInput>>('/portal/api/app/tJyztMyProduct')
export const updateFarmInput = put<unknown, FarmInput>('/portal/api/app/tJyztMyProduct')
export const deleteFarmInput = removeById('/portal/api/app/tJyztMyProduct/')

export interface InputClass {
  id: string
  name: string
  /** The sub-classes; a material has none. */
  children?: InputClass[]
}

/** With `flag` 0 the tree of classes; with the `id` of a sub-class the materials filed under it. */
export const getFarmInputClasses = get<InputClass[] | null, { flag: 0 } | { id: string }>(
  '/portal/api/admin/tJyztProductType/getTree',
)
