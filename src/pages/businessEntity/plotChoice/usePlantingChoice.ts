import { computed, ref } from 'vue'
import type { PlotPlanting, PlotRecord } from '@/api/farm/farmPlotCalls'
import type { ChosenPlanting } from './plotPickers'

/** Splits a planting by plot. Stored records name the plots only in `dkIds`. */
const underEachPlot = ({ plotId, ...planting }: Partial<ChosenPlanting>): ChosenPlanting[] => {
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
  const held = ref(given.flatMap(underEachPlot))

  const entry = ({ id: plotId, zymc }: PlotRecord, { id, name, dkIds }: PlotPlanting) => ({
    id,
    name,
    dkIds,
    plotId,
    dkIdsStr: zymc,
  })
  const entriesOf = (plot: PlotRecord) =>
    (plot.plantRecords ?? []).map((planting) => entry(plot, planting))
  const isChosen = (planting: ChosenPlanting) => held.value.some((other) => isSame(other, planting))

  function choose(plantings: ChosenPlanting[], wanted: boolean) {
    const others = held.value.filter((one) => !plantings.some((other) => isSame(one, other)))
    held.value = wanted ? [...others, ...plantings] : others
  }

  return {
    /** In list order; plantings not in the list come last. */
    chosen: computed(() => {
      const listed = plots().flatMap(entriesOf)
      const hidden = held.value.filter((one) => !listed.some((other) => isSame(one, other)))
      return [...listed.filter(isChosen), ...hidden]
    }),
    has: (plot: PlotRecord, planting: PlotPlanting) => isChosen(entry(plot, planting)),
    /** Whether all plantings of a plot are selected. */
    hasAll: (plot: PlotRecord) =>
      !!plot.plantRecords?.length && entriesOf(plot).every((planting) => isChosen(planting)),
    toggle(plot: PlotRecord, planting: PlotPlanting) {
      const one = entry(plot, planting)
      choose([one], !isChosen(one))
    },
    togglePlot(plot: PlotRecord) {
      const all = entriesOf(plot)
      choose(all, !all.every(isChosen))
    },
  }
}
