import type { WorkedPlanting } from '@/api/farm/farmWorkCalls'
import type { ChosenPlanting } from '../plotChoice/plotPickers'
import { plotIdsIn } from '../plots/plotIds'

const onceEach = (texts: (string | undefined)[]) => [...new Set(texts)].filter(Boolean).join()

/** Returns the plots of the given plantings, without duplicates. */
export const plotsOf = (plantings: WorkedPlanting[]) => ({
  dkIds: onceEach(plantings.flatMap(({ dkIds }) => plotIdsIn(dkIds))),
  dkIdsStr: onceEach(plantings.map(({ dkIdsStr }) => dkIdsStr)),
})

/**
 * Converts a selected planting. It may cover several plots, but work was done only on the one where it was selected.
 */
export const asWorked = ({ id, name, plotId, dkIdsStr }: ChosenPlanting): WorkedPlanting => ({
  id,
  name,
  dkIds: plotId,
  dkIdsStr,
})
