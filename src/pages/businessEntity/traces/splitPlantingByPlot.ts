import type { PlantingOnPlot } from '@/api/farm/farmWorkCalls'
import { splitPlotIds } from '../plots/plotIds'

/** Splits a planting into one record per plot. `dkIds` and `dkIdsStr` list the plots in the same order. */
export function splitPlantingByPlot({
  id,
  name,
  dkIds,
  dkIdsStr,
}: PlantingOnPlot): PlantingOnPlot[] {
  const names = dkIdsStr?.split(',') ?? []
  return splitPlotIds(dkIds).map((plotId, index) => ({
    id,
    name,
    dkIds: plotId,
    dkIdsStr: names[index],
  }))
}
