import { get, post, removeById } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import type { StoredClass } from './plantingCalls'

/** Data of the harvest form. */
export interface NewHarvest {
  jyztId: string
  /** The planting, and the ids of its plots. */
  plantId: string
  dkIds: string
  jobWay: '人工' | '机器'
  /** "2024-03-05 09:30:00" */
  harvestTime: string
  /** In jin. */
  output: number | string
  remark: string
}

/** Other records and routes call its `id` `harvestId`. */
export interface Harvest extends NewHarvest, StoredClass {
  id: string
  /** Variety of the planting. */
  name: string
  image?: string
  dkIdsStr?: string
  /** Id of the harvest's trace record. */
  traceSourceId: string
  /** 1 once its trace has been viewed. */
  qrFlag?: number
}

/** With `dkIds`, `flag` 1 returns only the harvests of these plots. */
export const getHarvests = get<Rows<Harvest>, Page & { jyztId: string; dkIds?: string; flag?: 1 }>(
  '/portal/api/app/tJyztPlantHarvest/list',
)
export const addHarvest = post<unknown, NewHarvest>('/portal/api/app/tJyztPlantHarvest')
export const deleteHarvest = removeById('/portal/api/app/tJyztPlantHarvest/')
