import type { Feature } from '../platform'
import { cropsCheckAudits } from './cropsCheckAudits'
import { cropsCheckFigures } from './cropsCheckFigures'
import { cropsCheckPlots } from './cropsCheckPlots'
import { cropsCheckTasks } from './cropsCheckTasks'

/** The crop planting check: its tasks, the plots with their checks, figures and audits. */
export const cropsCheck: Feature = (platform) => {
  cropsCheckTasks(platform)
  cropsCheckPlots(platform)
  cropsCheckFigures(platform)
  cropsCheckAudits(platform)
}
