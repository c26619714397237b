import { get, post, put, removeById } from '../client/call'
import type { Draft, Page } from '../client/recordTypes'
import type { Rows } from '../client/request'

/** Codes and names of a product class, as the server returns them. The second level may be missing. */
export interface ProductClassFields {
  /** Codes of both levels in the dictionary "农产品分类", joined by "/", or only the first one. */
  classify: string
  classify1?: string
  classify2?: string
  classifyStr?: string
}

/** A crop or livestock on one or more plots, from start to end. */
export interface Planting extends ProductClassFields {
  id: string
  jyztId: string
  /** Product class from the form: codes of the first and second level, and the displayed text. */
  cpfl?: string
  pz?: string
  cpflText?: string
  /** Variety. */
  name: string
  /** A `dictCode` of the dictionary "经营主体种养标准", and one of "经营主体农事类型". */
  plantStandard: string
  plantMethod: string
  /** Plot ids, and plot names as the form stores them; each joined by ",". */
  dkIds: string
  plantPlot?: string
  /** Plot names and total area in mu, added by the server. */
  dkIdsStr?: string
  dkTotalArea?: number
  /** Planted area in mu. */
  plantArea: number | string
  /** Start date, and expected date of the harvest. */
  plantTime: string
  preHarvestTime: string
  /** Expected harvest in jin. */
  estimatedOutput: number | string
  /** 1 once the planting has ended. */
  endFlag?: number
  image?: string
  createTime?: string
}

export const getPlantings = get<
  Rows<Planting>,
  Page & {
    jyztId: string
    /** Part of the name. */
    name?: string
    dkIds?: string
    /** 0: only current plantings; empty: all. */
    endFlag?: 0 | ''
  }
>('/portal/api/app/tJyztPlantRecord/list')
export const addPlanting = post<unknown, Draft<Planting>>('/portal/api/app/tJyztPlantRecord')
export const updatePlanting = put<unknown, Planting>('/portal/api/app/tJyztPlantRecord')
/** Ends a planting. The server keeps the record, with its farm work and harvests. */
export const endPlanting = removeById('/portal/api/app/tJyztPlantRecord/')
