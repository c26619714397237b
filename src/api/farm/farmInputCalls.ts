import { get, post, put, removeById } from '../client/call'
import type { Draft, Page } from '../client/recordTypes'
import type { Rows } from '../client/request'

/** Seed, fertiliser or other input bought for the plots. */
export interface FarmInput {
  id: string
  jyztId: string
  /** Ids of the input class and subclass, and the text that the form shows. */
  cpfl: string
  pz: string
  cpflText: string
  /** Id of the subclass again, because the list filters by this field. */
  classifyId: string
  name: string
  number: number | string
  /** Label, such as "克". */
  unit: string
  /** Total price in yuan. */
  totalAmount: number | string
  /** Plot ids, and plot names as the form stores them; each joined by ",". */
  dkIds: string
  plantPlot: string
  /** Format: "2024-03-05 09:30:00". */
  purchaseTime: string
  pictures: string[]
  remark: string
  /** Added by the server: plot names, class name, and names and ids of the two class levels. */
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
    /** Subclass; empty for all. */
    classifyId?: string
  }
>('/portal/api/app/tJyztMyProduct/list')
export const addFarmInput = post<unknown, Draft<FarmInput>>('/portal/api/app/tJyztMyProduct')
export const updateFarmInput = put<unknown, FarmInput>('/portal/api/app/tJyztMyProduct')
export const deleteFarmInput = removeById('/portal/api/app/tJyztMyProduct/')

export interface InputClass {
  id: string
  name: string
  /** Subclasses; missing or empty if there are none. */
  children?: InputClass[]
}

/** Returns the class tree for `flag` 0, or the materials of the subclass with this `id`. */
export const getFarmInputClasses = get<InputClass[] | null, { flag: 0 } | { id: string }>(
  '/portal/api/admin/tJyztProductType/getTree',
)
