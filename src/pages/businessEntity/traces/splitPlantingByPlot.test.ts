import { expect, test } from 'vitest'
import { splitPlantingByPlot } from './splitPlantingByPlot'

test('a planting on two plots is split into one per plot, each with its plot name', () => {
  const planting = { id: '7', name: '泰优390' }
  expect(splitPlantingByPlot({ ...planting, dkIds: '1,2', dkIdsStr: '大田,长丘' })).toEqual([
    { ...planting, dkIds: '1', dkIdsStr: '大田' },
    { ...planting, dkIds: '2', dkIdsStr: '长丘' },
  ])
  for (const dkIds of ['', null]) expect(splitPlantingByPlot({ ...planting, dkIds })).toEqual([])
})
