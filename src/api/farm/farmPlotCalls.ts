import { get } from '../client/call'
import type { EntityRecordLoader, Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import type { LandRecord } from '../people/entityRegisterCalls'

/*
 * Calls for the farm of a business entity and its plots. The farm's records are in `plantingCalls`, `farmWorkCalls`,
 * `farmInputCalls` (purchases), `harvestCalls` and `traceCalls`. A plot is added and deleted like any land: see
 * `entityRegisterCalls`.
 */

/** Land, harvests and money of a farm. Any figure may be missing. */
export interface FarmOverview {
  /** Number of plots, and their total area in mu. */
  dkCount?: number
  dkTotalArea?: number
  /** Harvested and sold, in tonnes. */
  totalOutPut?: number
  totalVolume?: number
  /** Input costs and sales in yuan; from `getFarmOverview`, this year's only. */
  totalInputs?: number
  totalSales?: number
}

export const getFarmOverview = get<FarmOverview | null, { businessId: string }>(
  '/portal/api/app/tJyztFarm/farmView',
)

export type FarmPeriod = 'all' | 'month' | 'halfYear' | 'year' | 'any'

export interface FarmStatistics extends FarmOverview {
  /** Number of plant and animal varieties, and of farm operations. */
  plantVariety?: number
  farmingOperate?: number
}

/** `startTime` and `endTime`, such as "2024-03-05", are empty unless `time` is "any". */
export const getFarmStatistics = get<
  FarmStatistics | null,
  { businessId: string; time: FarmPeriod; startTime: string; endTime: string }
>('/portal/api/app/tJyztFarm/farmDataStatistics')

/** A planting as part of a plot's record. */
export interface PlotPlanting {
  id: string
  /** Variety, such as "泰优390". */
  name: string
  /** Ids of all plots of the planting, joined by ",". */
  dkIds: string
  createTime?: string
  image?: string
  /** Names of the product class, its first and second level. */
  classify1?: string
  classify2?: string
  /** The name to show: that of the second level, or else of the first. */
  classifyStr?: string
}

/** A plot in the lists of its business entity. */
export interface PlotRecord extends Pick<LandRecord, 'id' | 'zymc' | 'landType' | 'kjwz'> {
  /** Area in mu. */
  scmjm: number | string | null
  /** 1 in use, anything else idle. */
  status: number
  images?: string[]
  /** The first of `images`. */
  picUrl?: string
  plantRecords?: PlotPlanting[]
}

export const getPlots = get<
  Rows<PlotRecord> & {
    /** Area of all plots in mu. */
    totalArea?: number
  },
  Page & {
    businessId: string
    /** Part of the name. */
    name?: string
    /** 1: plots in use only. */
    status?: 1
  }
>('/portal/api/mh/tJyztTdzy/getListPageByJyztId')
export const listPlots: EntityRecordLoader<PlotRecord> = (page, businessId) =>
  getPlots({ ...page, businessId })
