import { get, post } from '../client/call'
import type { Page, StringOrNumber } from '../client/recordTypes'
import type { Rows } from '../client/request'
import {
  type CropCheckRegion,
  type CropCheckRegionCode,
  type PlotSearch,
  type TaskSettings,
  withStringCodes,
} from './cropsCheckCalls'

/** Checked area in mu, by planting type. */
export type TypeAreas = Record<string, number | string>

/** Totals of a region directly below the requested one. */
export interface RegionSummary {
  zldwmc?: string
  /** Name of the region, to show if `zldwmc` is empty. */
  xzqmc?: string
  level: number
  /** 0 not submitted for audit, 1 submitted, other values: audited. */
  status: number
  zzhccode: CropCheckRegionCode
  scmjm: number
  checkarea: number
  uncheckarea: number
  chineseKeys?: TypeAreas | null
}

/** A region that the user is responsible for. */
export interface AuthorisedRegion extends CropCheckRegion, TaskSettings {
  id: string
  checkPermission?: boolean | StringOrNumber | null
}

export interface CropCheckFigures {
  dkNum: number
  checkNum: number
  unCheckNum: number
  /** Area in mu: total, checked, unchecked. */
  scmjm: number
  checkArea: number
  unCheckArea: number
  /** Whether the user may only see the totals. The strings "0" and "false" mean no. */
  checkPermission?: boolean | StringOrNumber | null
  /** 1: submitted for audit. */
  status?: number
}

export interface CropCheckStatistics {
  /** The user's regions, by task. */
  list: { taskName: string; list: AuthorisedRegion[] }[]
  /** `dkdto` and `type2Dto` have one element, or none if the user has no regions. */
  dkdto?: CropCheckFigures[] | null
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
  /** Share of the total area in percent. */
  areaPercentage: number
}

export interface LargeGrower {
  zzdh?: string
  scmjm: number | string
  /** Number of plots. */
  count: number
  code: CropCheckRegionCode
  list?: { name: string; value: number | string }[] | null
}

export interface AuditRecord {
  id?: string
  regionName: string
  /** 1 submitted, shown as "审核通过"; 2 rejected. */
  status: number
  /** JSON text of `TypeAreas`. */
  checkColumn?: string
  examineUserName?: string
  examineUserPhone?: string
  examineTime?: string
  rejectReason?: string
}

/** Returns the regions directly below a town or larger region. `getCheckPlots` uses the same endpoint for plots. */
export const getSubregions = get<Rows<RegionSummary>, PlotSearch>('/zzhc/api/dk/getPlot')

const requestStatistics = get<
  | (Omit<CropCheckStatistics, 'list'> & {
      list?: { taskName: string; list?: AuthorisedRegion[] | null }[] | null
    })
  | null,
  { regionCode: CropCheckRegionCode; taskId: string; allocationId: string } | void
>('/zzhc/api/dk/getStatisticByTask')
/** Without a region, returns the totals of all regions that the user is responsible for. */
export async function getCheckStatistics(region?: Parameters<typeof requestStatistics>[0]) {
  const { data, ...reply } = await requestStatistics(region)
  const list = (data?.list ?? []).map((task) => ({
    ...task,
    list: (task.list ?? []).map(withStringCodes),
  }))
  return { ...reply, data: data && { ...data, list } }
}

/**
 * Returns whether a region's results were submitted for audit. Shows no errors, because the server may refuse the request
 * of a checker.
 */
export const getRegionLimits = get<
  { dkdto?: Pick<CropCheckFigures, 'status'>[] | null } | null,
  { regionCode: CropCheckRegionCode; taskId: string; allocationId: string }
>('/zzhc/api/dk/getStatisticByTask', { errorPresenter: 'page' })

export const getWorkload = get<
  Workload | null,
  { regionCode: CropCheckRegionCode; taskId: string }
>('/zzhc/api/dk/getWorkLoad')
export const getTypeShares = get<TypeShare[] | null>('/zzhc/api/dk/statistic')
export const getLargeGrowers = get<
  Rows<LargeGrower>,
  Page & { taskId: string; dkCode: CropCheckRegionCode; zzdh: string }
>('/zzhc/api/dk/confirmTaskDataPage')

/** Submits the results of a region for audit. Its plots then can't be checked, unless the results are rejected. */
export const submitAudit = post<
  unknown,
  {
    regionName: string
    regionCode: CropCheckRegionCode
    taskId: string
    scmjm: number
    checkColumn: TypeAreas
    level: number
  }
>('/zzhc/api/dk/sendExamine')
export const rejectAudit = post<
  unknown,
  { regionCode: CropCheckRegionCode; rejectReason: string; taskId: string }
>('/zzhc/api/dk/reject')
export const getAuditRecords = get<
  Rows<AuditRecord>,
  Page & { taskId: string; regionCode: CropCheckRegionCode; status: string }
>('/zzhc/api/dk/plotRecords')
