import { computed, ref, shallowReactive } from 'vue'
import { getPlots, type PlotRecord } from '@/api/farm/farmPlotCalls'
import type { ChosenPlot } from './plotPickers'

const asChosen = ({ id, zymc, scmjm }: PlotRecord): ChosenPlot => ({ id, name: zymc, area: scmjm })

/** What somebody typed as an area may be no number. */
export const sumOfAreas = (areas: (number | string | null | undefined)[]) =>
  areas.reduce<number>((sum, area) => sum + (Number(area) || 0), 0)

/**
 * The plots that are chosen, in the order of choosing. They stay chosen when a search or a later page no
 * longer shows them.
 */
export function usePlotChoice(given: Partial<ChosenPlot>[]) {
  const ids = ref(given.flatMap(({ id }) => (id ? [String(id)] : [])))
  const known = shallowReactive(new Map<string, ChosenPlot>())
  for (const { id, name, area = null } of given)
    if (id && name) known.set(String(id), { id: String(id), name, area })

  const see = (plots: PlotRecord[]) => {
    for (const plot of plots) known.set(plot.id, asChosen(plot))
  }
  const chosen = computed(() => ids.value.flatMap((id) => known.get(id) ?? []))
  const knowsAll = () => ids.value.every((id) => known.has(id))

  /** Looks through all plots of the entity for those that came without a name. False when that failed. */
  async function learn(businessId: string) {
    let seen = 0
    for (let pageNum = 1; !knowsAll(); pageNum++) {
      const { code, data } = await getPlots({ businessId, pageNum, pageSize: 30 })
      if (code !== 200) return false
      see(data.rows)
      seen += data.rows.length
      if (data.rows.length && seen < data.total) continue
      // The others were deleted since: nobody could see them, or take them out of the choice.
      ids.value = ids.value.filter((id) => known.has(id))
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
    /** Adds them all, or leaves none chosen at all. */
    chooseAll(plots: PlotRecord[], wanted: boolean) {
      ids.value = wanted ? [...new Set([...ids.value, ...plots.map(({ id }) => id)])] : []
    },
    see,
    learn,
  }
}
