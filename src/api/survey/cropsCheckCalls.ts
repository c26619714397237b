import { del, get, getById, post, put } from '../client/call'
import type { Code, Page } from '../client/recordTypes'
import type { Rows } from '../client/request'

// Regions go by two codes, which these types keep apart: a text fits either, but neither fits the other.

/** A region's `zzhcCode`, 14 digits; the map and the tools carry its first 12. */
export type CheckCode = string & { readonly codeOf?: 'crop check' }
/** The administrative code that every other part of the platform uses, 14 digits. */
export type RegionCode = string & { readonly codeOf?: 'administration' }

/** Statistics, workload and growers are asked for by the whole code. */
export const wholeCheckCode = (code: CheckCode): CheckCode => code.slice(0, 12).padEnd(14, '0')

const codeText = (code: string | number | null | undefined) => String(code ?? '')

/** The server writes codes as numbers, too. */
export const withTextCodes = <Region extends CheckRegion>(region: Region): Region => ({
  ...region,
  zzhcCode: codeText(region.zzhcCode),
  regionCode: codeText(region.regionCode),
})

export interface CheckRegion {
  /** The names from the province down, joined by "/". */
  regionName: string
  zzhcCode: CheckCode
  regionCode: RegionCode
  allocationId: string
  /** 4 town, 5 village. */
  level: number
}

/** What a task sets for all its checks. */
export interface TaskTerms {
  taskId: string
  taskName: string
  /** The planting types that a check may record, joined by ",". */
  checkFactor: string
  /** How far from a plot its checker may stand; -1: he may only look. */
  personLimitDistance: number | string
  /** "1" supervises. */
  role: number | string
  allocationId: string
}

/** A task as it was given to the user. */
export interface CheckTask extends TaskTerms {
  id: string
  taskDescribe: string
  regionCode: RegionCode
  regions: CheckRegion[]
}

export interface TaskLimits {
  /** The fewest photos of a check; 0: none are needed. */
  limitImages?: number
  /** Seconds between two reports of the checker's position. */
  frequency?: number
  /** 1: a checker may change only what nobody else has checked. */
  limitUpdate?: number
}

/** A plot, as the hosted map and the server write it. Every field may be missing but the code. */
export interface CheckPlot {
  dkbm: string
  dkmc?: string
  /** The planting type before the check, the checker's finding and the supervisor's. */
  type?: string
  type2?: string
  type2_dc?: string
  /** What lies to the east, south, west and north. */
  dkdz?: string
  dknz?: string
  dkxz?: string
  dkbz?: string
  /** Measured area in mu. */
  scmjm?: number | string
  zldwmc?: string
  /** The village group: the map's name for it, and the server's. */
  group_name?: string
  groupName?: string
  /** The contractor. */
  cbr?: string
  /** The large grower. */
  zzdh?: string
  /** JSON text of the checker's photos, or the list itself; headings and sectors joined by ",". */
  images?: string | string[]
  degree?: string
  orientation?: string
  /** The same of the supervisor's. */
  images_dc?: string | string[]
  degree_dc?: string
  orientation_dc?: string
  /** Where the supervisor stood. */
  jd_dc?: number | string
  wd_dc?: number | string
  comments?: string
  update_user?: Code
  /** 1 for a plot that was added in the field: the map's name for it, and the server's. */
  add_flag?: number
  addFlag?: number
}

/** The outcome for one plot or several. Longitudes and latitudes are WGS-84. */
export interface PlotCheck {
  taskId: string
  dkbms: string[]
  type2: string
  images: string[]
  degree: string
  orientation?: string
  comments: string
  cbr: string
  zzdh: string
  jd: number | string
  wd: number | string
  type2_dc: string
  images_dc: string[]
  degree_dc: string
  orientation_dc: string
  jd_dc: number | string
  wd_dc: number | string
}

interface PlotCorrection {
  taskId: string
  dkbm: string
  type2: string
  cbr: string
  zzdh: string
  jd: number | string
  wd: number | string
}

interface NewPlot {
  taskId: string
  dkmc: string
  type: string
  type2: string
  /** As the hosted map drew it. */
  geom: string
  dkdz: string
  dknz: string
  dkxz: string
  dkbz: string
  scmjm: string
  zldwmc: string
  /** The village's code, 12 digits. */
  regionCode: CheckCode
  cbr: string
  zzdh: string
  images: string[]
  degree?: string
  orientation?: string
  comments: string
  jd: number | string
  wd: number | string
}

/** `status`: "" all, "1" checked or audited, "0" not yet. */
export interface PlotSearch extends Page {
  regionCode: CheckCode
  level: number | string
  taskId: string
  status: string
}

export interface PlotChange {
  id: string
  fullname?: string
  dkmc?: string
  dkbm: string
  /** Before and after. */
  type?: string
  type2?: string
  createTime?: string
}

export interface DisputedPlot {
  dkbm: string
  dkmc?: string
  scmjm: number | string
  /** How many people changed it. */
  repeatCount: number | null
}

interface ChangeSearch extends Page {
  zzhcCode?: CheckCode
  dkbm: string
}

interface LocationPhotos {
  taskId: string
  jd: string
  wd: string
  /** Addresses, headings and sectors, each joined by ",". */
  picture: string
  degree: string
  orientation: string
  notes: string
}

const askForTasks = get<
  (Omit<CheckTask, 'regions'> & { regions?: CheckRegion[] | null })[] | null,
  { taskName: string }
>('/zzhc/api/taskAllocation')
export async function getCheckTasks(search: { taskName: string }) {
  const { data, ...reply } = await askForTasks(search)
  const tasks = (data ?? []).map((task): CheckTask => ({
    ...task,
    regions: (task.regions ?? []).map(withTextCodes),
  }))
  return { ...reply, data: tasks }
}

export const getTaskLimits = getById<TaskLimits | null>('/zzhc/api/taskInfo/getLimit/')
/** Where the checker is; empty texts until that is known. */
export const reportPosition = post<
  unknown,
  { jd: number | string; wd: number | string; taskId: string }
>('/zzhc/api/dkUserRecords')

/** The plots of a village, or of one of its growers; `flag` "0" asks for today's checks, "1" for this week's, "2" for all. */
export const getCheckPlots = get<Rows<CheckPlot>, PlotSearch & { zzdh?: string; flag?: string }>(
  '/zzhc/api/dk/getPlot',
)
export const getCheckPlot = get<CheckPlot | null, { dkbm: string; taskId: string }>(
  '/zzhc/api/dk/getDk',
)
export const addCheckPlot = post<unknown, NewPlot>('/zzhc/api/dk/addDk')
export const updateCheckPlots = put<unknown, PlotCheck | PlotCorrection>('/zzhc/api/dk/updateDk')
export const deleteCheckPlot = del<unknown, { dkbm: string; taskId: string }>('/zzhc/api/dk/delete')

export const getPlotChanges = get<Rows<PlotChange>, ChangeSearch>(
  '/zzhc/api/zzhcUpdateRecords/list',
)
/** With its photos, whose addresses are joined by ",". */
export const getPlotChange = getById<(PlotChange & { images?: string; comments?: string }) | null>(
  '/zzhc/api/zzhcUpdateRecords/',
)
export const getDisputedPlots = get<Rows<DisputedPlot>, ChangeSearch>(
  '/zzhc/api/zzhcUpdateRecords/getControversyList',
)

export const addLocationPhotos = post<unknown, LocationPhotos>('/zzhc/api/imageRecord')
