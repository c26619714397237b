import { expect, test } from 'vitest'
import { canOpen, isFeePaid, isUnderReview, withRemainingSteps } from './biddingSteps'

const createSteps = (...states: number[]) =>
  withRemainingSteps(states.map((zt) => ({ name: `step ${zt}`, showTime: '09:00', zt })))
const openableSteps = (...states: number[]) => {
  const steps = createSteps(...states)
  return steps.flatMap((_, at) => (canOpen(steps, at) ? [at] : []))
}

test('adds the remaining steps after those reached', () => {
  const steps = createSteps(2, 2, 1)
  expect(steps.slice(3).map(({ name, zt }) => `${name}${zt}`)).toEqual([
    '已缴费0',
    '报名成功0',
    '竞价开始0',
    '竞价结果0',
  ])
  expect([isUnderReview(steps), isFeePaid(steps)]).toEqual([false, false])
  expect(isUnderReview(createSteps(2, 3))).toBe(true)
  expect(isFeePaid(createSteps(2, 2, 2, 2))).toBe(true)
})

test('a step can be opened only if it has something to show', () => {
  expect(openableSteps(2, 3)).toEqual([0])
  expect(openableSteps(2, 2, 1)).toEqual([0, 2])
  expect(openableSteps(2, 2, 2, 2, 2, 1)).toEqual([0, 2, 5])
  expect(openableSteps(2, 2, 2, 2, 2, 2, 2)).toEqual([0, 2, 6])
})
