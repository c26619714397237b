import type { WorkedPlanting } from '@/api/farm/farmWorkCalls'

/** A planting once for each of its plots: ids and names stand in the same order. */
export function plotByPlot({ id, name, dkIds, dkIdsStr }: WorkedPlanting): WorkedPlanting[] {
  const names = dkIdsStr?.split(',') ?? []
  return dkIds
    .split(',')
    .filter(Boolean)
    .map((plot, index) => ({ id, name, dkIds: plot, dkIdsStr: names[index] }))
}
