import type { WorkedPlanting } from '@/api/farm/farmWorkCalls'
import type { ChosenPlanting } from '../plotChoice/plotPickers'
import { splitPlotIds } from '../plots/plotIds'

const joinUnique = (texts: (string | undefined)[]) => [...new Set(texts)].filter(Boolean).join()

/** Returns the plots of the given plantings, without duplicates. */
export const plotsOf = (plantings: WorkedPlanting[]) => ({
  dkIds: joinUnique(plantings.flatMap(({ dkIds }) => splitPlotIds(dkIds))),
  dkIdsStr: joinUnique(plantings.map(({ dkIdsStr }) => dkIdsStr)),
})

/** Converts a selected planting. Keeps only the plot under which it was selected: no other plot was worked on. */
export const toWorkedPlanting = ({
  id,
  name,
  plotId,
  dkIdsStr,
}: ChosenPlanting): WorkedPlanting => ({
  id,
  name,
  dkIds: plotId,
  dkIdsStr,
})
