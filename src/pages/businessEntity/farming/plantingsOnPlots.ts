import type { PlantingOnPlot } from '@/api/farm/farmWorkCalls'
import type { ChosenPlanting } from '../plotChoice/plotPickers'
import { splitPlotIds } from '../plots/plotIds'

const joinUnique = (texts: (string | undefined)[]) => [...new Set(texts)].filter(Boolean).join()

/** Returns the ids and names of the plots of several plantings, joined by "," and without duplicates. */
export const getPlotFields = (plantings: PlantingOnPlot[]) => ({
  dkIds: joinUnique(plantings.flatMap(({ dkIds }) => splitPlotIds(dkIds))),
  dkIdsStr: joinUnique(plantings.map(({ dkIdsStr }) => dkIdsStr)),
})

/** Converts a planting selected for farm work. Keeps only the plot under which the user selected it. */
export const toPlantingOnPlot = ({
  id,
  name,
  plotId,
  dkIdsStr,
}: ChosenPlanting): PlantingOnPlot => ({
  id,
  name,
  dkIds: plotId,
  dkIdsStr,
})
