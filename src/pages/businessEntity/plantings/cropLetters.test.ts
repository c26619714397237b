import { expect, test } from 'vitest'
import { getCropLetters } from './cropLetters'

test.each([
  ['粮食作物', '水稻', '水稻'],
  ['粮食作物', '稻', '稻食'],
  ['粮食作物', undefined, '粮食'],
  [undefined, undefined, ''],
])(
  'for the product classes %j and %j, returns the characters "%s"',
  (classify1, classify2, letters) => {
    expect(getCropLetters({ classify1, classify2 })).toBe(letters)
  },
)
