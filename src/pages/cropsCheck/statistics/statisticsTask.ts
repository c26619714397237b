import type { CheckCode, RegionCode } from '@/api/survey/cropsCheckCalls'
import type { TaskQuery } from '../map/openCheckMap'

/** Task and region of the tools. */
export interface ToolTask extends TaskQuery {
  id: string
  code?: RegionCode
  /** At most 12 digits. */
  zzhcCode: CheckCode
}

/** Returns the query for a list of the region's plots. */
export const plotListQuery = ({ id, code, zzhcCode, ...task }: ToolTask) => ({
  ...task,
  code: zzhcCode,
  regionCode: code,
  level: 5,
  taskId: id,
})
