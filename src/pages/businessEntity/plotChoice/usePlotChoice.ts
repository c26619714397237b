import { computed, ref, shallowReactive } from 'vue'
import { getPlots, type PlotRecord } from '@/api/farm/farmPlotCalls'
import type { ChosenPlot } from './plotPickers'

const toChosenPlot = ({ id, zymc, scmjm }: PlotRecord): ChosenPlot => ({
  id,
  name: zymc,
  area: scmjm,
})

/** Adds up typed areas; invalid ones count as 0. */
export const sumOfAreas = (areas: (number | string | null | undefined)[]) =>
  areas.reduce<number>((sum, area) => sum + (Number(area) || 0), 0)

/**
 * The selected plots, in the order of selection. They stay selected when the list no longer shows them, for example
 * during a search.
 */
export function usePlotChoice(given: Partial<ChosenPlot>[]) {
  const ids = ref(given.flatMap(({ id }) => (id ? [String(id)] : [])))
  const knownPlots = shallowReactive(new Map<string, ChosenPlot>())
  for (const { id, name, area = null } of given)
    if (id && name) knownPlots.set(String(id), { id: String(id), name, area })

  const see = (plots: PlotRecord[]) => {
    for (const plot of plots) knownPlots.set(plot.id, toChosenPlot(plot))
  }
  const chosen = computed(() => ids.value.flatMap((id) => knownPlots.get(id) ?? []))
  const knowsAll = () => ids.value.every((id) => knownPlots.has(id))

  /** Loads the entity's plots until all selected ones have a name. Returns false if that failed. */
  async function learn(businessId: string) {
    let loadedCount = 0
    for (let pageNum = 1; !knowsAll(); pageNum++) {
      const { code, data } = await getPlots({ businessId, pageNum, pageSize: 30 })
      if (code !== 200) return false
      see(data.rows)
      loadedCount += data.rows.length
      if (data.rows.length && loadedCount < data.total) continue
      // Removes the ids of deleted plots, because the user could neither see nor deselect them.
      ids.value = ids.value.filter((id) => knownPlots.has(id))
    }
    return true
  }

  return {
    chosen,
    count: computed(() => ids.value.length),
    area: computed(() => sumOfAreas(chosen.value.map(({ area }) => area))),
    has: (id: string) => ids.value.includes(id),
    toggle(id: string) {
      ids.value = ids.value.includes(id)
        ? ids.value.filter((other) => other !== id)
        : [...ids.value, id]
    },
    /** Selects all given plots, or clears the whole selection. */
    chooseAll(plots: PlotRecord[], wanted: boolean) {
      ids.value = wanted ? [...new Set([...ids.value, ...plots.map(({ id }) => id)])] : []
    },
    see,
    learn,
  }
}
