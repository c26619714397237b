import { computed, ref } from 'vue'
import type { PlotPlanting, PlotRecord } from '@/api/farm/farmPlotCalls'
import type { ChosenPlanting } from './plotPickers'

/** Splits a planting by plot. Stored ones have no `plotId`, only `dkIds`. */
const splitByPlot = ({ plotId, ...planting }: Partial<ChosenPlanting>): ChosenPlanting[] => {
  const { id = '', name = '', dkIdsStr = '' } = planting
  // Missing if the planting's plots were deleted.
  const dkIds = planting.dkIds ?? ''
  return String(plotId ?? dkIds)
    .split(',')
    .map((plot) => ({ id: String(id), name, dkIds, dkIdsStr, plotId: plot }))
}

const isSame = (one: ChosenPlanting, other: ChosenPlanting) =>
  one.id === other.id && one.plotId === other.plotId

/**
 * The selected plantings, each with its plot. Plantings that aren't in the loaded plots stay selected: they may be on a
 * later page, or may have ended since the record was made.
 */
export function usePlantingChoice(given: Partial<ChosenPlanting>[], plots: () => PlotRecord[]) {
  const selectedPlantings = ref(given.flatMap(splitByPlot))

  const toChosenPlanting = (
    { id: plotId, zymc }: PlotRecord,
    { id, name, dkIds }: PlotPlanting,
  ) => ({
    id,
    name,
    dkIds,
    plotId,
    dkIdsStr: zymc,
  })
  const entriesOf = (plot: PlotRecord) =>
    (plot.plantRecords ?? []).map((planting) => toChosenPlanting(plot, planting))
  const isChosen = (planting: ChosenPlanting) =>
    selectedPlantings.value.some((other) => isSame(other, planting))

  function setSelected(plantings: ChosenPlanting[], wanted: boolean) {
    const others = selectedPlantings.value.filter(
      (one) => !plantings.some((other) => isSame(one, other)),
    )
    selectedPlantings.value = wanted ? [...others, ...plantings] : others
  }

  return {
    /** In list order; plantings not in the list come last. */
    chosen: computed(() => {
      const listedPlantings = plots().flatMap(entriesOf)
      const hiddenPlantings = selectedPlantings.value.filter(
        (one) => !listedPlantings.some((other) => isSame(one, other)),
      )
      return [...listedPlantings.filter(isChosen), ...hiddenPlantings]
    }),
    has: (plot: PlotRecord, planting: PlotPlanting) => isChosen(toChosenPlanting(plot, planting)),
    /** Whether all plantings of a plot are selected. */
    hasAll: (plot: PlotRecord) =>
      !!plot.plantRecords?.length && entriesOf(plot).every((planting) => isChosen(planting)),
    toggle(plot: PlotRecord, planting: PlotPlanting) {
      const one = toChosenPlanting(plot, planting)
      setSelected([one], !isChosen(one))
    },
    togglePlot(plot: PlotRecord) {
      const all = entriesOf(plot)
      setSelected(all, !all.every(isChosen))
    },
  }
}
