import { expect, test } from 'vitest'
import { plotsOf, toWorkedPlanting } from './workedPlantings'

test('lists each plot of several plantings once, in the order chosen', () => {
  const on = (dkIds: string, dkIdsStr: string) => ({ id: '1', name: '泰优390', dkIds, dkIdsStr })
  expect(plotsOf([on('8', '秧田'), on('5', '大田'), on('8', '秧田')])).toEqual({
    dkIds: '8,5',
    dkIdsStr: '秧田,大田',
  })
  const plantingWithoutPlot = { id: '1', name: '泰优390', dkIds: null }
  for (const none of [[], [plantingWithoutPlot]])
    expect(plotsOf(none)).toEqual({ dkIds: '', dkIdsStr: '' })
})

test('records work only for the plot under which the planting was chosen', () => {
  const chosenPlanting = { id: '1', name: '泰优390', dkIds: '5,8', plotId: '8', dkIdsStr: '秧田' }
  expect(toWorkedPlanting(chosenPlanting).dkIds).toBe('8')
})
