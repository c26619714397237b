import { expect, test } from 'vitest'
import { cropLetters } from './cropLetters'

test.each([
  ['粮食作物', '水稻', '水稻'],
  ['粮食作物', '稻', '稻食'],
  ['粮食作物', undefined, '粮食'],
  [undefined, undefined, ''],
])('shows the classes %s and %s as %s', (classify1, classify2, letters) => {
  expect(cropLetters({ classify1, classify2 })).toBe(letters)
})
