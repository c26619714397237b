import { expect, test } from 'vitest'
import { toQuery } from '@/app/pageLink'
import { readTask, toCheckTask, toTaskQuery } from './checkTask'

test('every page receives the whole task, whichever names it uses for the id and the name', () => {
  const task = toCheckTask({
    taskId: '1856452634000000000',
    taskName: '早稻核查',
    checkFactor: '早稻,玉米',
    personLimitDistance: -1,
    role: 1,
    allocationId: '7',
  })
  const { id, title, taskId, taskName, ...query } = toQuery(toTaskQuery(task))
  for (const names of [
    { id, title },
    { taskId, taskName },
  ])
    expect(readTask({ ...query, ...names })).toEqual({ ...task, limitDist: '-1', role: '1' })
})
