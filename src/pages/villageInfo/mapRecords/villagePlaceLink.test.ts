import { expect, test } from 'vitest'
import { parseLocation } from './villagePlaceLink'

test.each([
  ['[28.2,112.9]', [112.9, 28.2]],
  ['["28.2","112.9"]', [112.9, 28.2]],
  ['[28.2]', undefined],
  ['28.2,', undefined],
  [undefined, undefined],
])('returns a point only for a `location` with two coordinates: %j', (text, point) =>
  expect(parseLocation(text)).toEqual(point),
)
