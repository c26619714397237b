import { get, getById, post, put, removeById } from '../client/call'
import type { Draft, Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import type { EntityRecord } from '../people/businessEntityCalls'
import type { LandRecord } from '../people/entityRegisterCalls'
import type { FarmingRecord } from './farmWorkCalls'
import type { ProductClassFields } from './plantingCalls'

/** Traceability record: shows buyers where a product comes from. The server creates one for each harvest. */
export interface TraceRecord extends ProductClassFields {
  id: string
  jyztId: string
  harvestId: string
  /** The planting of that harvest. */
  plantId: string
  /** Name of the product. */
  name: string
  /** A `dictCode` of the dictionary "经营主体种养标准". */
  plantStandard: string
  harvestTime?: string
  /** Null or empty if there are none. */
  pictures: string[] | null
  /** The first of `pictures`. */
  image?: string
  introduce: string
  createTime?: string
  /** Set if a certificate or test report is attached whose `type` (see `Detection`) is the number in the name. */
  detection1?: unknown
  detection2?: unknown
  detection3?: unknown
  detection4?: unknown
}

export const getTraces = get<Rows<TraceRecord>, Page & { jyztId: string; name?: string }>(
  '/portal/api/app/tJyztTraceSource/list',
)
export const getTrace = getById<TraceRecord | null>('/portal/api/app/tJyztTraceSource/')
export const updateTrace = put<unknown, TraceRecord>('/portal/api/app/tJyztTraceSource')

/** A certificate or a test report. */
export interface Detection {
  id: string
  jyztId: string
  /** 1 green food, 2 organic product, 3 test of the production site, 4 residue test. Forms send it as a string. */
  type: number | string
  /** Registered product, or what was tested. */
  name: string
  number: string | null
  /** Approval date and expiry date. A report has only the first: its date of issue. */
  approveTime: string
  validTime?: string
  /** Testing organisation. */
  detectionGroup?: string
  /** Product class of a green-food certificate. */
  classify?: string
  pictures: string[] | null
  /** 1 under review, 2 rejected, 3 passed. */
  auditStatus?: number
  /** 1 if it is attached to the traceability record `traceSourceId` of the request. */
  isOption?: number
}

export const getDetections = get<
  Rows<Detection>,
  Page & {
    jyztId: string
    type: string
    auditStatus?: string
    /** Id of the traceability record that `isOption` refers to; empty: any. */
    traceSourceId?: string
  }
>('/portal/api/app/tJyztDetection/list')
export const addDetection = post<unknown, Draft<Detection>>('/portal/api/app/tJyztDetection')
export const updateDetection = put<unknown, Detection>('/portal/api/app/tJyztDetection')
export const deleteDetection = removeById('/portal/api/app/tJyztDetection/')
/** Attaches a certificate or test report to a traceability record, or detaches it. */
export const toggleDetection = put<unknown, { id: string; traceSourceId: string }>(
  '/portal/api/app/tJyztDetection/optionDetection',
)

/** Data of the public page that shows a harvest's traceability record. */
export interface TraceView {
  traceSource: TraceRecord | null
  detection: Detection[] | null
  tdzyList: Pick<LandRecord, 'zymc' | 'address' | 'jd' | 'wd' | 'kjwz'>[] | null
  farmingList: FarmingRecord[] | null
  tJyglJyzt: ProducingEntity | null
}

interface ProducingEntity extends Pick<
  EntityRecord,
  'jyztmc' | 'xz' | 'fddbr' | 'createdate' | 'addr' | 'yyzzzp'
> {
  /** Introduction. */
  bz: string
  /** Registered capital, in 10,000 yuan. */
  zczb: number | string
  /** Phone. */
  lxdh: string
}

/** `id`: id of the harvest. */
export const getPublicTrace = get<TraceView | null, { id: string }>(
  '/portal/api/app/tJyztPlantHarvest/getBackTrack',
)
