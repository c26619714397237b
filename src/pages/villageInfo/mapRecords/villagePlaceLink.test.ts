import { expect, test } from 'vitest'
import { pointInLink } from './villagePlaceLink'

test.each([
  ['[28.2,112.9]', [112.9, 28.2]],
  ['["28.2","112.9"]', [112.9, 28.2]],
  ['[28.2]', undefined],
  ['28.2,', undefined],
  [undefined, undefined],
])('reads the position from %j', (text, point) => expect(pointInLink(text)).toEqual(point))
