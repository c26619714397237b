/*
 * Follows registered plots from their conversion into map items through tapping, selecting all,
 * summing up and colouring. The functions return new items instead of changing the old ones, so
 * each step must work on the result of the previous one.
 */
import { expect, it } from 'vitest'
import type { RegisterPlot } from '@/api/money/subsidyCalls'
import {
  selectionOf,
  setAllSelected,
  summaryOf,
  togglePlot,
  toPlotItems,
  withLegendColours,
} from './subsidyPlotItems'

/**
 * Coordinates of a Polygon: a list of rings, here a single one, made of longitude and latitude
 * pairs.
 */
const ring = [
  [
    [113, 28],
    [113.1, 28],
    [113, 28.1],
  ],
]
const polygon = { type: 'Polygon', coordinates: ring }
const createPlot = (dkbm: string, fields: Partial<RegisterPlot> = {}): RegisterPlot => ({
  dkbm,
  dkmc: '',
  dkmj: 3.5,
  xzqh: '',
  jyztmc: '',
  addr: '',
  geoJson: JSON.stringify(polygon),
  ...fields,
})
/**
 * Reads the codes through `selectionOf`, so a declared plot is left out even though it is checked.
 */
const getSelectedCodes = (items: ReturnType<typeof toPlotItems>) =>
  selectionOf(items).plots.map(({ dkbm }) => dkbm)

it('draws polygons and feature collections, and skips shapes that the map cannot show', () => {
  const collection = JSON.stringify({
    type: 'FeatureCollection',
    features: [{ geometry: polygon }],
  })
  // Only `a` and `b` become items: a MultiPolygon has no entry in the table of drawable shapes,
  // and the last text isn't valid JSON.
  const items = toPlotItems([
    createPlot('a'),
    createPlot('b', { geoJson: collection }),
    createPlot('c', { geoJson: JSON.stringify({ type: 'MultiPolygon', coordinates: [ring] }) }),
    createPlot('d', { geoJson: '{broken' }),
  ])
  expect(items.map(({ plot, label }) => plot.dkbm + label)).toEqual(['a3.5亩', 'b3.5亩'])
  // A feature collection passes through unchanged, while a bare polygon is wrapped in a collection
  // with one feature.
  expect(items[1]?.shape).toBe(collection)
  expect(JSON.parse(items[0]!.shape)).toMatchObject({ features: [{ geometry: polygon }] })
})

it('the selection never contains plots that are already declared, even if all are selected', () => {
  const register = [
    createPlot('a'),
    createPlot('b', { isUseFlag: 1 }),
    createPlot('c', { dkmj: '9' }),
  ]
  let items = toPlotItems(register)
  expect(getSelectedCodes(items)).toEqual([])
  items = togglePlot(items, items[2]!.plot)
  expect(getSelectedCodes(items)).toEqual(['c'])
  // `a` is free but not chosen yet.
  expect(selectionOf(items).areAllSelected).toBe(false)
  items = setAllSelected(items, true)
  // 3.5 from `a` plus the string "9" from `c` gives 12.50. `b` is checked too, but it is declared
  // and doesn't count.
  expect(summaryOf(selectionOf(items))).toBe('2个地块（12.50亩）')
  expect(selectionOf(items).areAllSelected).toBe(true)
  // `slice(1)` drops `a`, so only `c` is matched by its code and stays selected after the reload.
  const reloadedItems = toPlotItems(register, { chosenPlots: selectionOf(items).plots.slice(1) })
  expect(getSelectedCodes(reloadedItems)).toEqual(['c'])
  expect(getSelectedCodes(setAllSelected(items, false))).toEqual([])
})

it('plots that are already declared have a different colour from free ones', () => {
  const items = withLegendColours(
    toPlotItems([createPlot('a', { isUseFlag: '1' }), createPlot('b')]),
  )
  const [taken, free] = items.map(({ plot }) => plot)
  // The conversion checks declared plots; the legend colouring has to uncheck them again.
  expect(taken!.isChecked).toBe(false)
  expect(taken!.typeColor).not.toBe(free!.typeColor)
})
