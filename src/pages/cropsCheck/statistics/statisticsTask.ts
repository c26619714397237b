import type { CropCheckRegionCode, RegionCode } from '@/api/survey/cropsCheckCalls'
import { type CheckTask, toTaskQuery } from '../task/checkTask'

/** Task and region that the statistics page and its lists are for. */
export interface StatisticsTask extends CheckTask {
  code: RegionCode | undefined
  /** At most 12 digits. */
  zzhcCode: CropCheckRegionCode
}

/** Returns the query that opens the list of the region's plots. */
export const createPlotListQuery = ({ code, zzhcCode, ...task }: StatisticsTask) => ({
  ...toTaskQuery(task),
  code: zzhcCode,
  regionCode: code,
  level: 5,
})
