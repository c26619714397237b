import { get, post } from '../client/call'
import type { Code, Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import {
  type CheckCode,
  type CheckRegion,
  type PlotSearch,
  type TaskSettings,
  withTextCodes,
} from './cropsCheckCalls'

/** Checked area in mu, by planting type. */
export type TypeAreas = Record<string, number | string>

/** Totals of one subregion of the requested region. */
export interface RegionSummary {
  zldwmc?: string
  /** Name, if `zldwmc` is empty. */
  xzqmc?: string
  level: number
  /** 0 not audited, 1 submitted, else audited. */
  status: number
  zzhccode: CheckCode
  scmjm: number
  checkarea: number
  uncheckarea: number
  chineseKeys?: TypeAreas | null
}

/** A region that the user may monitor and submit for audit. */
export interface AuthorisedRegion extends CheckRegion, TaskSettings {
  id: string
  checkPermission?: boolean | Code | null
}

export interface CheckFigures {
  dkNum: number
  checkNum: number
  unCheckNum: number
  /** Area in mu: total, checked, unchecked. */
  scmjm: number
  checkArea: number
  unCheckArea: number
  /** Set if the user may only see the totals. */
  checkPermission?: boolean | Code | null
  /** 1: submitted for audit. */
  status?: number
}

export interface CheckStatistics {
  /** The user's regions, by task. */
  list: { taskName: string; list: AuthorisedRegion[] }[]
  /** One-element arrays. */
  dkdto?: CheckFigures[] | null
  type2Dto?: { chineseKeys?: TypeAreas | null }[] | null
}

interface Workload {
  todayCount: number
  todayArea: number
  weekCount: number
  weekArea: number
}

export interface TypeShare {
  type2: string
  total: number
  area: number
  /** Per cent. */
  areaPercentage: number
}

export interface LargeGrower {
  zzdh?: string
  scmjm: number | string
  /** Number of plots. */
  count: number
  code: CheckCode
  list?: { name: string; value: number | string }[] | null
}

export interface AuditRecord {
  id?: string
  regionName: string
  /** 1 passed, 2 rejected. */
  status: number
  /** JSON text of `TypeAreas`. */
  checkColumn?: string
  examineUserName?: string
  examineUserPhone?: string
  examineTime?: string
  rejectReason?: string
}

/** Subregions of a region above village level; same endpoint as `getCheckPlots`. */
export const getSubregions = get<Rows<RegionSummary>, PlotSearch>('/zzhc/api/dk/getPlot')

const requestStatistics = get<
  | (Omit<CheckStatistics, 'list'> & {
      list?: { taskName: string; list?: AuthorisedRegion[] | null }[] | null
    })
  | null,
  { regionCode: CheckCode; taskId: string; allocationId: string } | void
>('/zzhc/api/dk/getStatisticByTask')
/** Without a region, returns the totals of all regions that the user is responsible for. */
export async function getCheckStatistics(region?: Parameters<typeof requestStatistics>[0]) {
  const { data, ...reply } = await requestStatistics(region)
  const list = (data?.list ?? []).map((task) => ({
    ...task,
    list: (task.list ?? []).map(withTextCodes),
  }))
  return { ...reply, data: data && { ...data, list } }
}

export const getWorkload = get<Workload | null, { regionCode: CheckCode; taskId: string }>(
  '/zzhc/api/dk/getWorkLoad',
)
export const getTypeShares = get<TypeShare[] | null>('/zzhc/api/dk/statistic')
export const getLargeGrowers = get<
  Rows<LargeGrower>,
  Page & { taskId: string; dkCode: CheckCode; zzdh: string }
>('/zzhc/api/dk/confirmTaskDataPage')

/** Locks the region against further checks. */
export const submitAudit = post<
  unknown,
  {
    regionName: string
    regionCode: CheckCode
    taskId: string
    scmjm: number
    checkColumn: TypeAreas
    level: number
  }
>('/zzhc/api/dk/sendExamine')
export const rejectAudit = post<
  unknown,
  { regionCode: CheckCode; rejectReason: string; taskId: string }
>('/zzhc/api/dk/reject')
export const getAuditRecords = get<
  Rows<AuditRecord>,
  Page & { taskId: string; regionCode: CheckCode; status: string }
>('/zzhc/api/dk/plotRecords')
