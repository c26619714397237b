import type { Feature } from '../core/platform'
import { cropsCheckAudits } from './cropsCheckAuditsFeature'
import { cropsCheckFigures } from './cropsCheckFiguresFeature'
import { cropsCheckPlots } from './cropsCheckPlotsFeature'
import { cropsCheckTasks } from './cropsCheckTasksFeature'

/** Serves the crop planting check: tasks, plots with their checks, figures and audits. */
export const cropsCheck: Feature = (platform) => {
  cropsCheckTasks(platform)
  cropsCheckPlots(platform)
  cropsCheckFigures(platform)
  cropsCheckAudits(platform)
}
