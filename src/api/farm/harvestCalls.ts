import { get, post, removeById } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import type { ProductClassFields } from './plantingCalls'

/** Data of the harvest form. */
export interface NewHarvest {
  jyztId: string
  /** Id of the planting, and ids of its plots. */
  plantId: string
  dkIds: string
  jobWay: '人工' | '机器'
  /** Format: "2024-03-05 09:30:00". */
  harvestTime: string
  /** Harvested quantity in jin (0.5 kg). */
  output: number | string
  remark: string
}

/** A stored harvest. Other records and routes refer to its `id` as `harvestId`. */
export interface Harvest extends NewHarvest, ProductClassFields {
  id: string
  /** Variety of the planting. */
  name: string
  image?: string
  dkIdsStr?: string
  /** Id of the harvest's traceability record. */
  traceSourceId: string
  /** 1 once the traceability record has been opened. */
  qrFlag?: number
}

/** With `dkIds`, `flag` 1 returns only the harvests of these plots. */
export const getHarvests = get<Rows<Harvest>, Page & { jyztId: string; dkIds?: string; flag?: 1 }>(
  '/portal/api/app/tJyztPlantHarvest/list',
)
export const addHarvest = post<unknown, NewHarvest>('/portal/api/app/tJyztPlantHarvest')
export const deleteHarvest = removeById('/portal/api/app/tJyztPlantHarvest/')
