import { expect, test } from 'vitest'
import { addRemainingSteps, canOpen, isApproved, isFeePaid } from './biddingSteps'

const createSteps = (...states: number[]) =>
  addRemainingSteps(states.map((zt) => ({ name: `step ${zt}`, showTime: '09:00', zt })))
const getOpenableSteps = (...states: number[]) => {
  const steps = createSteps(...states)
  return steps.flatMap((_, index) => (canOpen(steps, index) ? [index] : []))
}

test('adds the steps that have not been reached yet', () => {
  const steps = createSteps(2, 2, 1)
  expect(steps.slice(3).map(({ name, zt }) => `${name}${zt}`)).toEqual([
    '已缴费0',
    '报名成功0',
    '竞价开始0',
    '竞价结果0',
  ])
  expect([isApproved(steps), isFeePaid(steps)]).toEqual([true, false])
  expect(isApproved(createSteps(2, 3))).toBe(false)
  expect(isFeePaid(createSteps(2, 2, 2, 2))).toBe(true)
})

test('a step can be opened only if it has details or an action', () => {
  expect(getOpenableSteps(2, 3)).toEqual([0])
  expect(getOpenableSteps(2, 2, 1)).toEqual([0, 2])
  expect(getOpenableSteps(2, 2, 2, 2, 2, 1)).toEqual([0, 2, 5])
  expect(getOpenableSteps(2, 2, 2, 2, 2, 2, 2)).toEqual([0, 2, 6])
})
