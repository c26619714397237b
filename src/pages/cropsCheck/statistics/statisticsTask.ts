import type { CheckCode, RegionCode } from '@/api/survey/cropsCheckCalls'
import type { TaskQuery } from '../map/openCheckMap'

/** What the tools know of their task and region. */
export interface ToolTask extends TaskQuery {
  id: string
  code?: RegionCode
  /** At most 12 digits. */
  zzhcCode: CheckCode
}

/** For a list of the region's plots. */
export const plotListQuery = ({ id, code, zzhcCode, ...task }: ToolTask) => ({
  ...task,
  code: zzhcCode,
  regionCode: code,
  level: 5,
  taskId: id,
})
