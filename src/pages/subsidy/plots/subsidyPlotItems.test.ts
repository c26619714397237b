import { expect, it } from 'vitest'
import type { RegisterPlot } from '@/api/money/subsidyCalls'
import {
  plotItems,
  selectionOf,
  setAllSelected,
  summaryOf,
  togglePlot,
  withLegendColours,
} from './subsidyPlotItems'

const ring = [
  [
    [113, 28],
    [113.1, 28],
    [113, 28.1],
  ],
]
const polygon = { type: 'Polygon', coordinates: ring }
const plot = (dkbm: string, more: Partial<RegisterPlot> = {}): RegisterPlot => ({
  dkbm,
  dkmc: '',
  dkmj: 3.5,
  xzqh: '',
  jyztmc: '',
  addr: '',
  geoJson: JSON.stringify(polygon),
  ...more,
})
const codes = (items: ReturnType<typeof plotItems>) =>
  selectionOf(items).plots.map(({ dkbm }) => dkbm)

it('draws polygons and feature collections, and skips shapes that the map cannot show', () => {
  const collection = JSON.stringify({
    type: 'FeatureCollection',
    features: [{ geometry: polygon }],
  })
  const items = plotItems([
    plot('a'),
    plot('b', { geoJson: collection }),
    plot('c', { geoJson: JSON.stringify({ type: 'MultiPolygon', coordinates: [ring] }) }),
    plot('d', { geoJson: '{broken' }),
  ])
  expect(items.map(({ plot, label }) => plot.dkbm + label)).toEqual(['a3.5亩', 'b3.5亩'])
  expect(items[1]?.shape).toBe(collection)
  expect(JSON.parse(items[0]!.shape)).toMatchObject({ features: [{ geometry: polygon }] })
})

it('counts the selected free plots, never those already declared', () => {
  const register = [plot('a'), plot('b', { isUseFlag: 1 }), plot('c', { dkmj: '9' })]
  let items = plotItems(register)
  expect(codes(items)).toEqual([])
  items = togglePlot(items, items[2]!.plot)
  expect(codes(items)).toEqual(['c'])
  expect(selectionOf(items).all).toBe(false)
  items = setAllSelected(items, true)
  expect(summaryOf(selectionOf(items))).toBe('2个地块（12.50亩）')
  expect(selectionOf(items).all).toBe(true)
  const reloadedItems = plotItems(register, { chosen: selectionOf(items).plots.slice(1) })
  expect(codes(reloadedItems)).toEqual(['c'])
  expect(codes(setAllSelected(items, false))).toEqual([])
})

it('already declared plots have a different colour from free ones', () => {
  const items = withLegendColours(plotItems([plot('a', { isUseFlag: '1' }), plot('b')]))
  const [taken, free] = items.map(({ plot }) => plot)
  expect(taken!.isChecked).toBe(false)
  expect(taken!.typeColor).not.toBe(free!.typeColor)
})
