import { expect, test } from 'vitest'
import { plotByPlot } from './plotByPlot'

test('a planting on two plots gives each its own name', () => {
  const planting = { id: '7', name: '泰优390' }
  expect(plotByPlot({ ...planting, dkIds: '1,2', dkIdsStr: '大田,长丘' })).toEqual([
    { ...planting, dkIds: '1', dkIdsStr: '大田' },
    { ...planting, dkIds: '2', dkIdsStr: '长丘' },
  ])
  for (const dkIds of ['', null]) expect(plotByPlot({ ...planting, dkIds })).toEqual([])
})
