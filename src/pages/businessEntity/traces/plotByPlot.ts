import type { WorkedPlanting } from '@/api/farm/farmWorkCalls'
import { plotIdsIn } from '../plots/plotIds'

/** Returns a planting once for each of its plots. Ids and names are in the same order. */
export function plotByPlot({ id, name, dkIds, dkIdsStr }: WorkedPlanting): WorkedPlanting[] {
  const names = dkIdsStr?.split(',') ?? []
  return plotIdsIn(dkIds).map((plot, index) => ({ id, name, dkIds: plot, dkIdsStr: names[index] }))
}
