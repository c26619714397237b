import { computed, ref, shallowRef } from 'vue'
import type { PlotRecord } from '@/api/farm/farmPlotCalls'

const cropNames = ({ plantRecords }: PlotRecord) =>
  plantRecords?.map(({ name }) => name).join() || '未种植'

/** Drawings for the farm map: all plots or the selected one, labelled with plot names or crops. */
export function useFarmMap(plots: () => PlotRecord[]) {
  const chosen = shallowRef<PlotRecord>()
  const byCrop = ref(false)

  const drawings = computed(() =>
    (chosen.value ? [chosen.value] : plots())
      .filter(({ kjwz }) => kjwz)
      .map((plot) => ({
        shape: plot.kjwz,
        label: byCrop.value ? cropNames(plot) : plot.zymc,
        chosen: plot === chosen.value,
        item: plot.id,
      })),
  )
  return {
    chosen,
    byCrop,
    drawings,
    choose(plot?: PlotRecord) {
      chosen.value = plot
      byCrop.value = false
    },
    changeLabels() {
      byCrop.value = !byCrop.value
    },
  }
}
