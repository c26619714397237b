import type { CropCheckRegionCode, RegionCode } from '@/api/survey/cropsCheckCalls'
import type { TaskQuery } from '../map/openCheckMap'

/** Task and region that the statistics page and its lists are for. */
export interface StatisticsTask extends TaskQuery {
  id: string
  code?: RegionCode
  /** At most 12 digits. */
  zzhcCode: CropCheckRegionCode
}

/** Returns the query that opens the list of the region's plots. */
export const createPlotListQuery = ({ id, code, zzhcCode, ...task }: StatisticsTask) => ({
  ...task,
  code: zzhcCode,
  regionCode: code,
  level: 5,
  taskId: id,
})
