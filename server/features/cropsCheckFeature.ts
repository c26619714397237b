import type { Feature } from '../core/platform'
import { addCropsCheckAuditRoutes } from './cropsCheckAuditsFeature'
import { addCropsCheckFigureRoutes } from './cropsCheckFiguresFeature'
import { addCropsCheckPlotRoutes } from './cropsCheckPlotsFeature'
import { addCropsCheckTaskRoutes } from './cropsCheckTasksFeature'

/** Serves the crop planting check: tasks, plots with their checks, figures and audits. */
export const addCropsCheckRoutes: Feature = (platform) => {
  addCropsCheckTaskRoutes(platform)
  addCropsCheckPlotRoutes(platform)
  addCropsCheckFigureRoutes(platform)
  addCropsCheckAuditRoutes(platform)
}
