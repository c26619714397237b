import { computed, ref } from 'vue'
import type { PlotPlanting, PlotRecord } from '@/api/farm/farmPlotCalls'
import type { ChosenPlanting } from './plotPickers'

/** Splits a planting into one entry per plot. Plantings from a form have no `plotId`, only `dkIds`. */
const splitByPlot = ({ plotId, ...planting }: Partial<ChosenPlanting>): ChosenPlanting[] => {
  const { id = '', name = '', dkIdsStr = '' } = planting
  // Null if the planting's plots were deleted.
  const dkIds = planting.dkIds ?? ''
  return String(plotId ?? dkIds)
    .split(',')
    .map((plot) => ({ id: String(id), name, dkIds, dkIdsStr, plotId: plot }))
}

const isSame = (one: ChosenPlanting, other: ChosenPlanting) =>
  one.id === other.id && one.plotId === other.plotId

/**
 * The selected plantings, each with its plot. Plantings that the loaded plots don't contain stay selected: they may be
 * on a later page of the list, or may have ended since the record was saved.
 */
export function usePlantingChoice(
  initialPlantings: Partial<ChosenPlanting>[],
  plots: () => PlotRecord[],
) {
  const selection = ref(initialPlantings.flatMap(splitByPlot))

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
  const isPlantingSelected = (planting: ChosenPlanting) =>
    selection.value.some((other) => isSame(other, planting))

  function setSelected(plantings: ChosenPlanting[], isSelected: boolean) {
    const others = selection.value.filter((one) => !plantings.some((other) => isSame(one, other)))
    selection.value = isSelected ? [...others, ...plantings] : others
  }

  return {
    /** In the order of the list, followed by plantings that the list doesn't contain. */
    selectedPlantings: computed(() => {
      const listedPlantings = plots().flatMap(entriesOf)
      const hiddenPlantings = selection.value.filter(
        (one) => !listedPlantings.some((other) => isSame(one, other)),
      )
      return [...listedPlantings.filter(isPlantingSelected), ...hiddenPlantings]
    }),
    has: (plot: PlotRecord, planting: PlotPlanting) =>
      isPlantingSelected(toChosenPlanting(plot, planting)),
    /** Whether all plantings of a plot are selected. */
    hasAll: (plot: PlotRecord) =>
      !!plot.plantRecords?.length &&
      entriesOf(plot).every((planting) => isPlantingSelected(planting)),
    toggle(plot: PlotRecord, planting: PlotPlanting) {
      const one = toChosenPlanting(plot, planting)
      setSelected([one], !isPlantingSelected(one))
    },
    togglePlot(plot: PlotRecord) {
      const all = entriesOf(plot)
      setSelected(all, !all.every(isPlantingSelected))
    },
  }
}
