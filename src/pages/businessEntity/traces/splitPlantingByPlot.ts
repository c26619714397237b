import type { WorkedPlanting } from '@/api/farm/farmWorkCalls'
import { splitPlotIds } from '../plots/plotIds'

/** Splits a planting into one record per plot. `dkIds` and `dkIdsStr` list the plots in the same order. */
export function splitPlantingByPlot({
  id,
  name,
  dkIds,
  dkIdsStr,
}: WorkedPlanting): WorkedPlanting[] {
  const names = dkIdsStr?.split(',') ?? []
  return splitPlotIds(dkIds).map((plot, index) => ({
    id,
    name,
    dkIds: plot,
    dkIdsStr: names[index],
  }))
}
