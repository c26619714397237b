/*
 * Checks how the plots of several plantings are merged into comma-separated fields, and how a
 * selected planting is reduced to a single plot.
 */
import { expect, test } from 'vitest'
import { getPlotFields, toPlantingOnPlot } from './plantingsOnPlots'

// Plot 8 is selected first and again last; it keeps its first place, so the result is "8,5" and
// not sorted.
test('lists each plot of several plantings once, in the order of selection', () => {
  const createPlanting = (dkIds: string, dkIdsStr: string) => ({
    id: '1',
    name: '泰优390',
    dkIds,
    dkIdsStr,
  })
  expect(
    getPlotFields([
      createPlanting('8', '秧田'),
      createPlanting('5', '大田'),
      createPlanting('8', '秧田'),
    ]),
  ).toEqual({
    dkIds: '8,5',
    dkIdsStr: '秧田,大田',
  })
  // Null ids and a missing plot name must give empty texts, just like an empty selection.
  const plantingWithoutPlot = { id: '1', name: '泰优390', dkIds: null }
  for (const plantings of [[], [plantingWithoutPlot]])
    expect(getPlotFields(plantings)).toEqual({ dkIds: '', dkIdsStr: '' })
})

test('keeps only the plot under which the user selected the planting', () => {
  const chosenPlanting = { id: '1', name: '泰优390', dkIds: '5,8', plotId: '8', dkIdsStr: '秧田' }
  expect(toPlantingOnPlot(chosenPlanting).dkIds).toBe('8')
})
