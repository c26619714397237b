import { expect, test } from 'vitest'
import { jinToTonnes } from './jinToTonnes'

test.each([
  [3000, '1.50'],
  [3510, '1.76'],
  ['1', '0.00'],
  [0, '0'],
  ['', '0'],
  [null, '0'],
])('converts %j jin to %s tonnes', (jin, text) => expect(jinToTonnes(jin)).toBe(text))
