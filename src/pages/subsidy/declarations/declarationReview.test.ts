import { expect, it } from 'vitest'
import { getReviewPosition, toProgressSteps } from './declarationReview'

const createStep = (type: number, state?: number, isReject?: number) => ({
  lcName: `第${type}步`,
  type,
  state,
  isReject,
})

it.each([
  ['no step has been reached', [createStep(1), createStep(2)], 0, [undefined, undefined]],
  [
    'the second step was rejected',
    [createStep(1, 1, 1), createStep(2, 1), createStep(3)],
    2,
    [undefined, 'refused', undefined],
  ],
  [
    'the subsidy was paid',
    [1, 2, 3, 4, 5].map((type) => createStep(type, 1, 1)),
    5,
    [...Array<undefined>(4), 'passed'],
  ],
])('shows the current step and the icons if %s', (_, steps, position, icons) => {
  expect(getReviewPosition(steps)).toBe(position)
  expect(toProgressSteps(steps).map(({ icon }) => icon)).toEqual(icons)
})
