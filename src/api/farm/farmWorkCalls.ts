import { get, getById, post, put, removeById } from '../client/call'
import type { Draft, Page } from '../client/recordTypes'
import type { Rows } from '../client/request'

/** A planting on one plot. Farm work on two plots of a planting has two of these records. */
export interface PlantingOnPlot {
  /** The planting's id. */
  id: string
  /** Variety. */
  name: string
  /** Id and name of the plot; null if the plot has been deleted. */
  dkIds: string | null
  dkIdsStr?: string
}

/** Farm work of one day, or a work step in a traceability record. */
export interface FarmingRecord {
  id: string
  jyztId: string
  /** A `dictCode` of the dictionary "经营主体农事类型", and its label. */
  classify: string
  classifyStr?: string
  jobWay: '人工' | '机器'
  plantRecords?: PlantingOnPlot[]
  /** The plots: ids and names, each joined by ",". */
  dkIds?: string
  dkIdsStr?: string
  /** Format: "2024-03-05"; the server may add a time. */
  operateTime: string
  pictures: string[]
  image?: string
  remark: string
  /** Name of the user who added the record. */
  createUserStr?: string
}

export const getFarmingRecords = get<
  Rows<FarmingRecord>,
  Page & { jyztId: string; dkIds?: string; classify?: string }
>('/portal/api/app/tJyztFarming/list')
export const getFarmingRecord = getById<FarmingRecord | null>('/portal/api/app/tJyztFarming/')
export const addFarmingRecord = post<unknown, Draft<FarmingRecord>>('/portal/api/app/tJyztFarming')
export const updateFarmingRecord = put<unknown, FarmingRecord>('/portal/api/app/tJyztFarming')
export const deleteFarmingRecord = removeById('/portal/api/app/tJyztFarming/')

/** Loads a planting's work steps, which the traceability records of its harvests show. */
export const getTraceSteps = getById<{
  list: FarmingRecord[]
  /** The planting, with the ids and the names of all its plots. */
  plantRecords: PlantingOnPlot | null
} | null>('/portal/api/app/tJyztTraceSourceFarming/getListByPlantId/')
export const addTraceStep = post<unknown, Draft<FarmingRecord>>(
  '/portal/api/app/tJyztTraceSourceFarming',
)

/** A visit to check the plots. */
export interface Inspection {
  id: string
  jyztId: string
  /** The plots: ids and names, each joined by ",". */
  dkIds: string
  dkIdsStr?: string
  /** Format: "2024-03-05 09:30:00". */
  seeTime: string
  /** The findings. */
  content: string
  pictures: string[]
}

export const getInspections = get<Rows<Inspection>, Page & { jyztId: string; dkIds?: string }>(
  '/portal/api/app/tJyztSee/list',
)
export const getInspection = getById<Inspection | null>('/portal/api/app/tJyztSee/')
export const addInspection = post<unknown, Draft<Inspection>>('/portal/api/app/tJyztSee')
export const updateInspection = put<unknown, Inspection>('/portal/api/app/tJyztSee')
export const deleteInspection = removeById('/portal/api/app/tJyztSee/')
