import type { WorkedPlanting } from '@/api/farm/farmWorkCalls'
import type { ChosenPlanting } from '../plotChoice/plotPickers'
import { plotIdsIn } from '../plots/plotIds'

const onceEach = (texts: (string | undefined)[]) => [...new Set(texts)].filter(Boolean).join()

/** Where work was done: the plots of its plantings, each once. */
export const plotsOf = (plantings: WorkedPlanting[]) => ({
  dkIds: onceEach(plantings.flatMap(({ dkIds }) => plotIdsIn(dkIds))),
  dkIdsStr: onceEach(plantings.map(({ dkIdsStr }) => dkIdsStr)),
})

/** A planting may cover more plots than the one under which it was chosen: there alone was worked. */
export const asWorked = ({ id, name, plotId, dkIdsStr }: ChosenPlanting): WorkedPlanting => ({
  id,
  name,
  dkIds: plotId,
  dkIdsStr,
})
