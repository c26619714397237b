import { PieChart, type PieSeriesOption } from 'echarts/charts'
import { LegendComponent, type LegendComponentOption } from 'echarts/components'
import { type ComposeOption, init, use } from 'echarts/core'
import { SVGRenderer } from 'echarts/renderers'
import { ink, ringColours } from '@/styles/drawnColours'

use([PieChart, LegendComponent, SVGRenderer])

export interface Slice {
  name: string
  value: number
  color: string
}

const sumOf = (slices: Slice[]) => slices.reduce((sum, { value }) => sum + value, 0)

/** "投入金额 60%": the legend has room for it whatever the split, which a label beside its slice has not. */
export function captionOf(name: string, slices: Slice[]) {
  const part = slices.find((slice) => slice.name === name)?.value ?? 0
  return `${name} ${part ? Number(((part / sumOf(slices)) * 100).toFixed(2)) : 0}%`
}

const optionOf = (slices: Slice[]): ComposeOption<PieSeriesOption | LegendComponentOption> => ({
  animation: !matchMedia('(prefers-reduced-motion: reduce)').matches,
  // Nothing against nothing is a grey ring, and not two halves.
  color: sumOf(slices) ? slices.map(({ color }) => color) : [ringColours.nothing],
  legend: {
    orient: 'vertical',
    right: 0,
    top: 0,
    data: slices.map(({ name, color }) => ({ name, itemStyle: { color } })),
    formatter: (name) => captionOf(name, slices),
    textStyle: { fontSize: 12, color: ink, lineHeight: 25 },
  },
  series: {
    type: 'pie',
    // A ring 40 px wide that begins at twelve o'clock.
    radius: [52, 92],
    center: ['50%', '60%'],
    label: { show: false },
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
      size.disconnect()
      chart.dispose()
    },
  }
}
