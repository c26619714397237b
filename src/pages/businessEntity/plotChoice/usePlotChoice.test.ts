import { expect, test, vi } from 'vitest'
import type { PlotRecord } from '@/api/farm/farmPlotCalls'
import { usePlantingChoice } from './usePlantingChoice'
import { getPlantableArea, usePlotChoice } from './usePlotChoice'

const getPlots = vi.hoisted(() => vi.fn())
vi.mock('@/api/farm/farmPlotCalls', () => ({ getPlots }))

const createPlot = (
  id: string,
  scmjm: PlotRecord['scmjm'],
  ...plantings: string[]
): PlotRecord => ({
  id,
  zymc: `地块${id}`,
  scmjm,
  status: 1,
  plantRecords: plantings.map((planting) => ({ id: planting, name: planting, dkIds: '1,2' })),
})

test('selected plots keep their order, and their names while a search hides them', () => {
  const choice = usePlotChoice([{ id: '2', name: '地块2', area: 3.25 }])
  choice.rememberPlots([createPlot('1', '1.5'), createPlot('3', '约两亩')])
  choice.toggle('3')
  choice.toggle('1')
  choice.rememberPlots([])
  expect(choice.selectedPlots.value.map(({ name }) => name)).toEqual(['地块2', '地块3', '地块1'])
  expect(choice.area.value).toBe(4.75)

  choice.setAllSelected([createPlot('1', 1), createPlot('4', 1)], true)
  expect(choice.count.value).toBe(4)
  choice.setAllSelected([], false)
  expect(choice.selectedPlots.value).toEqual([])
})

test('if a form passes only plot ids, loads their names page by page and drops deleted plots', async () => {
  const createPage = (row: PlotRecord) => ({ code: 200, data: { rows: [row], total: 2 } })
  getPlots
    .mockResolvedValueOnce(createPage(createPlot('1', 1)))
    .mockResolvedValueOnce(createPage(createPlot('2', 2)))
  const choice = usePlotChoice([{ id: '2' }, { id: 'deleted' }, { id: '1' }])
  expect(await choice.loadDetails('7')).toBe(true)
  expect(choice.selectedPlots.value.map(({ name }) => name)).toEqual(['地块2', '地块1'])
  expect(choice.count.value).toBe(2)
  expect(getPlots).toHaveBeenCalledTimes(2)
})

test('a planting on two plots is selected for each separately, and an ended planting stays selected', () => {
  const plots = [createPlot('1', 1, 'a', 'b'), createPlot('2', 1, 'a')]
  const endedPlanting = { id: 'z', name: '早稻', dkIds: '9', plotId: '9', dkIdsStr: '老田' }
  const choice = usePlantingChoice([endedPlanting, { id: 'a', dkIds: '2' }], () => plots)
  expect(choice.hasAll(plots[1]!)).toBe(true)

  choice.togglePlot(plots[0]!)
  choice.toggle(plots[0]!, plots[0]!.plantRecords![1]!)
  expect(choice.hasAll(plots[0]!)).toBe(false)
  expect(choice.selectedPlantings.value).toEqual([
    { id: 'a', name: 'a', dkIds: '1,2', plotId: '1', dkIdsStr: '地块1' },
    { id: 'a', name: 'a', dkIds: '1,2', plotId: '2', dkIdsStr: '地块2' },
    endedPlanting,
  ])
})

test('limits the planted area only if the areas of all selected plots are known', () => {
  expect(getPlantableArea([{ area: '1.5' }, { area: 0.25 }])).toBe(1.75)
  expect(getPlantableArea([{ area: 1 }, { area: '约3亩' }])).toBe(Infinity)
})
