/*
 * Draws a ring chart with a legend as SVG inside a given element. `drawRing` sets the chart up
 * once; each `show` then builds the complete options from the slices it gets, and the chart
 * follows the size of the element until `end`.
 */
import { PieChart, type PieSeriesOption } from 'echarts/charts'
import { LegendComponent, type LegendComponentOption } from 'echarts/components'
import { type ComposeOption, init, use } from 'echarts/core'
import { SVGRenderer } from 'echarts/renderers'

// `echarts/core` comes without charts, components and renderers, so these must be registered
// before `init` can draw with them.
use([PieChart, LegendComponent, SVGRenderer])

export interface Slice {
  name: string
  value: number
  color: string
}

const text = { fontSize: 12, color: '#000' }

const optionOf = (slices: Slice[]): ComposeOption<PieSeriesOption | LegendComponentOption> => ({
  animation: !matchMedia('(prefers-reduced-motion: reduce)').matches,
  color: slices.map(({ color }) => color),
  legend: { orient: 'vertical', right: 0, top: 0, textStyle: { ...text, lineHeight: 25 } },
  series: {
    type: 'pie',
    // A ring 40 px wide that begins at twelve o'clock.
    radius: [52, 92],
    center: ['48%', '60%'],
    label: { ...text, formatter: '{b}\n{d}%' },
    labelLine: { length: 5, length2: 5 },
    emphasis: { scaleSize: 10, itemStyle: { opacity: 0.5 } },
    data: slices.map(({ name, value }) => ({ name, value })),
  },
})

/** A ring that shows how parts of a whole compare. */
export function drawRing(element: HTMLElement) {
  const chart = init(element)
  const size = new ResizeObserver(() => chart.resize())
  size.observe(element)
  return {
    show: (slices: Slice[]) => chart.setOption(optionOf(slices)),
    end() {
      // The observer stops first, so that it cannot call `resize` on a chart that is already
      // disposed.
      size.disconnect()
      chart.dispose()
    },
  }
}
