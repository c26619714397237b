import { expect, test, vi } from 'vitest'
import type { PlotRecord } from '@/api/farm/farmPlotCalls'
import { usePlantingChoice } from './usePlantingChoice'
import { usePlotChoice } from './usePlotChoice'

const ask = vi.hoisted(() => vi.fn())
vi.mock('@/api/farm/farmPlotCalls', () => ({ getPlots: ask }))

const plot = (id: string, scmjm: PlotRecord['scmjm'], ...plantings: string[]): PlotRecord => ({
  id,
  zymc: `地块${id}`,
  scmjm,
  status: 1,
  plantRecords: plantings.map((planting) => ({ id: planting, name: planting, dkIds: '1,2' })),
})

test('chosen plots keep their order, and their names when a search hides them', () => {
  const choice = usePlotChoice([{ id: '2', name: '地块2', area: 3.25 }])
  choice.see([plot('1', '1.5'), plot('3', '约两亩')])
  choice.toggle('3')
  choice.toggle('1')
  choice.see([])
  expect(choice.chosen.value.map(({ name }) => name)).toEqual(['地块2', '地块3', '地块1'])
  expect(choice.area.value).toBe(4.75)

  choice.chooseAll([plot('1', 1), plot('4', 1)], true)
  expect(choice.count.value).toBe(4)
  choice.chooseAll([], false)
  expect(choice.chosen.value).toEqual([])
})

test('loads the names of plots passed as ids from all pages, and drops deleted plots', async () => {
  const page = (row: PlotRecord) => ({ code: 200, data: { rows: [row], total: 2 } })
  ask.mockResolvedValueOnce(page(plot('1', 1))).mockResolvedValueOnce(page(plot('2', 2)))
  const choice = usePlotChoice([{ id: '2' }, { id: 'deleted' }, { id: '1' }])
  expect(await choice.learn('7')).toBe(true)
  expect(choice.chosen.value.map(({ name }) => name)).toEqual(['地块2', '地块1'])
  expect(choice.count.value).toBe(2)
  expect(ask).toHaveBeenCalledTimes(2)
})

test('a planting on two plots is chosen for each separately, and an ended planting stays chosen', () => {
  const plots = [plot('1', 1, 'a', 'b'), plot('2', 1, 'a')]
  const endedPlanting = { id: 'z', name: '早稻', dkIds: '9', plotId: '9', dkIdsStr: '老田' }
  const choice = usePlantingChoice([endedPlanting, { id: 'a', dkIds: '2' }], () => plots)
  expect(choice.hasAll(plots[1]!)).toBe(true)

  choice.togglePlot(plots[0]!)
  choice.toggle(plots[0]!, plots[0]!.plantRecords![1]!)
  expect(choice.hasAll(plots[0]!)).toBe(false)
  expect(choice.chosen.value).toEqual([
    { id: 'a', name: 'a', dkIds: '1,2', plotId: '1', dkIdsStr: '地块1' },
    { id: 'a', name: 'a', dkIds: '1,2', plotId: '2', dkIdsStr: '地块2' },
    endedPlanting,
  ])
})
