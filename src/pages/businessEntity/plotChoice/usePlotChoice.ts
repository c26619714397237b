import { computed, ref, shallowReactive } from 'vue'
import { getPlots, type PlotRecord } from '@/api/farm/farmPlotCalls'
import type { ChosenPlot } from './plotPickers'

const toChosenPlot = ({ id, zymc, scmjm }: PlotRecord): ChosenPlot => ({
  id,
  name: zymc,
  area: scmjm,
})

/** Adds up typed areas; invalid ones count as 0. */
export const sumAreas = (areas: (number | string | null | undefined)[]) =>
  areas.reduce<number>((sum, area) => sum + (Number(area) || 0), 0)

/** Returns the total area of plots, with two decimals; `Infinity` if that of any plot is missing or invalid. */
export const getPlantableArea = (plots: Pick<ChosenPlot, 'area'>[]) =>
  plots.every(({ area }) => Number(area) > 0)
    ? Number(sumAreas(plots.map(({ area }) => area)).toFixed(2))
    : Infinity

/**
 * The selected plots, in the order of selection. A plot stays selected while the list doesn't show it, for example
 * during a search.
 */
export function usePlotChoice(initialPlots: Partial<ChosenPlot>[]) {
  const ids = ref(initialPlots.flatMap(({ id }) => (id ? [String(id)] : [])))
  const knownPlots = shallowReactive(new Map<string, ChosenPlot>())
  for (const { id, name, area = null } of initialPlots)
    if (id && name) knownPlots.set(String(id), { id: String(id), name, area })

  const rememberPlots = (plots: PlotRecord[]) => {
    for (const plot of plots) knownPlots.set(plot.id, toChosenPlot(plot))
  }
  const selectedPlots = computed(() => ids.value.flatMap((id) => knownPlots.get(id) ?? []))
  const hasAllDetails = () => ids.value.every((id) => knownPlots.has(id))

  /**
   * Loads the entity's plots until the names and areas of all selected ones are known. Returns false after an error
   * reply.
   */
  async function loadDetails(businessId: string) {
    let loadedCount = 0
    for (let pageNum = 1; !hasAllDetails(); pageNum++) {
      const { code, data } = await getPlots({ businessId, pageNum, pageSize: 30 })
      if (code !== 200) return false
      rememberPlots(data.rows)
      loadedCount += data.rows.length
      if (data.rows.length && loadedCount < data.total) continue
      // Removes the ids of deleted plots, because the user could neither see nor deselect them.
      ids.value = ids.value.filter((id) => knownPlots.has(id))
    }
    return true
  }

  return {
    selectedPlots,
    count: computed(() => ids.value.length),
    area: computed(() => sumAreas(selectedPlots.value.map(({ area }) => area))),
    has: (id: string) => ids.value.includes(id),
    toggle(id: string) {
      ids.value = ids.value.includes(id)
        ? ids.value.filter((other) => other !== id)
        : [...ids.value, id]
    },
    /** Adds the plots to the selection, or clears the whole selection. */
    setAllSelected(plots: PlotRecord[], isSelected: boolean) {
      ids.value = isSelected ? [...new Set([...ids.value, ...plots.map(({ id }) => id)])] : []
    },
    rememberPlots,
    loadDetails,
  }
}
