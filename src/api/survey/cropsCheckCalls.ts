import { del, get, getById, post, put } from '../client/call'
import type { Page, StringOrNumber } from '../client/recordTypes'
import type { Rows } from '../client/request'

// Regions have two codes, and these types prevent mixing them up: a string fits both, but neither type fits the other.

/** A region's code in the crop check (`zzhcCode`): 14 digits. Some pages use only the first 12 or fewer. */
export type CropCheckRegionCode = string & { readonly codeOf?: 'crop check' }
/** A region's administrative code, which other parts of the platform use; usually 14 digits. */
export type RegionCode = string & { readonly codeOf?: 'administration' }

/** Returns the first 12 digits, padded to 14 with zeros, as requests for statistics, workload and growers need them. */
export const padCheckCode = (code: CropCheckRegionCode): CropCheckRegionCode =>
  code.slice(0, 12).padEnd(14, '0')

const toCodeString = (code: string | number | null | undefined) => String(code ?? '')

/** Converts the codes of a region to strings, because the server may send numbers. */
export const withStringCodes = <Region extends CropCheckRegion>(region: Region): Region => ({
  ...region,
  zzhcCode: toCodeString(region.zzhcCode),
  regionCode: toCodeString(region.regionCode),
})

export interface CropCheckRegion {
  /** Names of the province and of each level down to the region, joined by "/". */
  regionName: string
  zzhcCode: CropCheckRegionCode
  regionCode: RegionCode
  allocationId: string
  /** 4 town, 5 village. */
  level: number
}

/** Settings of a task for the user's checks. */
export interface TaskSettings {
  taskId: string
  taskName: string
  /** The planting types that a check may record, joined by ",". */
  checkFactor: string
  /** Maximum distance in metres between checker and plot; -1: read-only. */
  personLimitDistance: number | string
  /** "1": supervisor. */
  role: number | string
  allocationId: string
}

/** A task assigned to the user. */
export interface CropCheckTask extends TaskSettings {
  id: string
  taskDescribe: string
  regionCode: RegionCode
  regions: CropCheckRegion[]
}

export interface TaskLimits {
  /** Minimum number of photos per check; 0: none needed. */
  limitImages?: number
  /** Seconds between two reports of the checker's position. */
  frequency?: number
  /** 1: a checker can't change plots that other checkers have checked. */
  limitUpdate?: number
}

/** Plot data from the hosted map or the server. Only `dkbm`, the plot's code, is always set. */
export interface CropCheckPlot {
  dkbm: string
  dkmc?: string
  /** Planting type: before the check, found by the checker, found by the supervisor. */
  type?: string
  type2?: string
  type2_dc?: string
  /** Neighbouring land to the east, south, west and north. */
  dkdz?: string
  dknz?: string
  dkxz?: string
  dkbz?: string
  /** Measured area in mu. */
  scmjm?: number | string
  zldwmc?: string
  /** Village group: `group_name` from the map, `groupName` from `getCheckPlot`. */
  group_name?: string
  groupName?: string
  /** Contractor: the farmer who holds the land contract. */
  cbr?: string
  /** Name of the large-scale grower. */
  zzdh?: string
  /** The checker's photos, an array or its JSON, and their headings, joined by ",": in degrees and as directions. */
  images?: string | string[]
  degree?: string
  orientation?: string
  /** The supervisor's photos, in the same format. */
  images_dc?: string | string[]
  degree_dc?: string
  orientation_dc?: string
  /** Longitude and latitude of the checker during the check. */
  jd?: number | string
  wd?: number | string
  /** Longitude and latitude of the supervisor. */
  jd_dc?: number | string
  wd_dc?: number | string
  comments?: string
  update_user?: StringOrNumber
  /** 1: the plot was added in the field. `add_flag` comes from the map, `addFlag` from `getCheckPlot`. */
  add_flag?: number
  addFlag?: number
}

/** Check result for one or several plots. Missing fields keep their stored values. Coordinates are WGS-84. */
export interface PlotCheck {
  taskId: string
  dkbms: string[]
  type2?: string
  images?: string[]
  degree?: string
  orientation?: string
  comments?: string
  cbr?: string
  zzdh?: string
  jd?: number | string
  wd?: number | string
  type2_dc?: string
  images_dc?: string[]
  degree_dc?: string
  orientation_dc?: string
  jd_dc?: number | string
  wd_dc?: number | string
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
  /** Geometry, as returned by the hosted map. */
  geom: string
  dkdz: string
  dknz: string
  dkxz: string
  dkbz: string
  scmjm: string
  zldwmc: string
  /** The village's code, 12 digits. */
  regionCode: CropCheckRegionCode
  cbr: string
  zzdh: string
  images: string[]
  degree?: string
  orientation?: string
  comments: string
  jd: number | string
  wd: number | string
}

/** `status`: "1" checked plots or submitted regions, "0" the others, "" all. */
export interface PlotSearch extends Page {
  regionCode: CropCheckRegionCode
  level: number | string
  taskId: string
  status: string
}

export interface PlotChange {
  id: string
  fullname?: string
  dkmc?: string
  dkbm: string
  /** Planting type before and after the change. */
  type?: string
  type2?: string
  createTime?: string
}

export interface DisputedPlot {
  dkbm: string
  dkmc?: string
  scmjm: number | string
  /** Number of users who have changed the plot. */
  repeatCount: number | null
}

interface ChangeSearch extends Page {
  zzhcCode?: CropCheckRegionCode
  dkbm: string
}

interface LocationPhotos {
  taskId: string
  jd: string
  wd: string
  /** Photo URLs, headings in degrees and compass directions, each joined by ",". */
  picture: string
  degree: string
  orientation: string
  notes: string
}

const requestTasks = get<
  (Omit<CropCheckTask, 'regions'> & { regions?: CropCheckRegion[] | null })[] | null,
  { taskName: string }
>('/zzhc/api/taskAllocation')
export async function getCheckTasks(search: { taskName: string }) {
  const { data, ...reply } = await requestTasks(search)
  const tasks = (data ?? []).map((task): CropCheckTask => ({
    ...task,
    regions: (task.regions ?? []).map(withStringCodes),
  }))
  return { ...reply, data: tasks }
}

export const getTaskLimits = getById<TaskLimits | null>('/zzhc/api/taskInfo/getLimit/')
/**
 * Sends the checker's position. `jd` and `wd` are empty strings while it is unknown. Not a write: lists needn't reload
 * after each report.
 */
export const reportPosition = post<
  unknown,
  { jd: number | string; wd: number | string; taskId: string }
>('/zzhc/api/dkUserRecords', { isWrite: false })

/**
 * Returns the plots of a region. `level` must be 5. `flag`: "0" checked by the user today, "1" by the user this week,
 * "2" by anyone at any time.
 */
export const getCheckPlots = get<
  Rows<CropCheckPlot>,
  PlotSearch & { zzdh?: string; flag?: string }
>('/zzhc/api/dk/getPlot')
export const getCheckPlot = get<CropCheckPlot | null, { dkbm: string; taskId: string }>(
  '/zzhc/api/dk/getDk',
)
export const addCheckPlot = post<unknown, NewPlot>('/zzhc/api/dk/addDk')
export const updateCheckPlots = put<unknown, PlotCheck | PlotCorrection>('/zzhc/api/dk/updateDk')
export const deleteCheckPlot = del<unknown, { dkbm: string; taskId: string }>('/zzhc/api/dk/delete')

export const getPlotChanges = get<Rows<PlotChange>, ChangeSearch>(
  '/zzhc/api/zzhcUpdateRecords/list',
)
/** Returns a change with its photos. `images`: URLs joined by ",". */
export const getPlotChange = getById<(PlotChange & { images?: string; comments?: string }) | null>(
  '/zzhc/api/zzhcUpdateRecords/',
)
export const getDisputedPlots = get<Rows<DisputedPlot>, ChangeSearch>(
  '/zzhc/api/zzhcUpdateRecords/getControversyList',
)

export const addLocationPhotos = post<unknown, LocationPhotos>('/zzhc/api/imageRecord')
