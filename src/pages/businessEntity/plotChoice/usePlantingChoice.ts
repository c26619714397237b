import { computed, ref } from 'vue'
import type { PlotPlanting, PlotRecord } from '@/api/farm/farmPlotCalls'
import type { ChosenPlanting } from './plotPickers'

/** A record's own entries name the plot in `dkIds` alone. */
const underEachPlot = ({ plotId, ...planting }: Partial<ChosenPlanting>): ChosenPlanting[] => {
  const { id = '', name = '', dkIdsStr = '' } = planting
  // Whose plots have gone may name none.
  const dkIds = planting.dkIds ?? ''
  return String(plotId ?? dkIds)
    .split(',')
    .map((plot) => ({ id: String(id), name, dkIds, dkIdsStr, plotId: plot }))
}

const isSame = (one: ChosenPlanting, other: ChosenPlanting) =>
  one.id === other.id && one.plotId === other.plotId

/**
 * The plantings that are chosen, each under a plot. Those that no loaded plot shows stay chosen: they may
 * stand further down, or have ended since the record was made.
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
    /** Plot by plot, as listed. */
    chosen: computed(() => {
      const listed = plots().flatMap(entriesOf)
      const hidden = held.value.filter((one) => !listed.some((other) => isSame(one, other)))
      return [...listed.filter(isChosen), ...hidden]
    }),
    has: (plot: PlotRecord, planting: PlotPlanting) => isChosen(entry(plot, planting)),
    /** All that grows on a plot. */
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
