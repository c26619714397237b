import { computed, ref, shallowRef } from 'vue'
import type { PlotRecord } from '@/api/farm/farmPlotCalls'

const getCropNames = ({ plantRecords }: PlotRecord) =>
  plantRecords?.map(({ name }) => name).join() || '未种植'

/** State of the farm map. `drawings`: outlines of the loaded plots or of the selected one, with plot names or crops. */
export function useFarmMap(plots: () => PlotRecord[]) {
  const selectedPlot = shallowRef<PlotRecord>()
  const showsCrops = ref(false)

  const drawings = computed(() =>
    (selectedPlot.value ? [selectedPlot.value] : plots())
      .filter(({ kjwz }) => kjwz)
      .map((plot) => ({
        shape: plot.kjwz,
        label: showsCrops.value ? getCropNames(plot) : plot.zymc,
        chosen: plot === selectedPlot.value,
        item: plot.id,
      })),
  )
  return {
    selectedPlot,
    showsCrops,
    drawings,
    selectPlot(plot?: PlotRecord) {
      selectedPlot.value = plot
      showsCrops.value = false
    },
    toggleLabels() {
      showsCrops.value = !showsCrops.value
    },
  }
}
