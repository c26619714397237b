import type { Feature } from '../core/platform'
import { cropsCheckAudits } from './cropsCheckAuditsFeature'
import { cropsCheckFigures } from './cropsCheckFiguresFeature'
import { cropsCheckPlots } from './cropsCheckPlotsFeature'
import { cropsCheckTasks } from './cropsCheckTasksFeature'

/** The crop planting check: its tasks, the plots with their checks, figures and audits. */
export const cropsCheck: Feature = (platform) => {
  cropsCheckTasks(platform)
  cropsCheckPlots(platform)
  cropsCheckFigures(platform)
  cropsCheckAudits(platform)
}
