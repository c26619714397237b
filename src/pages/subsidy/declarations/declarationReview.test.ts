import { expect, it } from 'vitest'
import { reviewPosition, reviewSteps } from './declarationReview'

const step = (type: number, state?: number, isReject?: number) => ({
  lcName: `第${type}步`,
  type,
  state,
  isReject,
})

it.each([
  ['nothing reached', [step(1), step(2)], 0, [undefined, undefined]],
  [
    'refused in the second',
    [step(1, 1, 1), step(2, 1), step(3)],
    2,
    [undefined, 'refused', undefined],
  ],
  ['paid', [1, 2, 3, 4, 5].map((type) => step(type, 1, 1)), 5, [...Array<undefined>(4), 'passed']],
])('%s', (_, steps, position, signs) => {
  expect(reviewPosition(steps)).toBe(position)
  expect(reviewSteps(steps).map(({ sign }) => sign)).toEqual(signs)
})
