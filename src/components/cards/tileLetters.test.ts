/*
 * Covers names with and without a removable village prefix, a character of two code units, and
 * null.
 */
import { expect, test } from 'vitest'
import { getTileLetters } from './tileLetters'

test.each([
  ['枫坪村春晓家庭农场', '春晓家庭'],
  ['枫坪村村民委员会', '村民委员'],
  ['枫坪村民委员会', '枫坪村民'],
  ['枫坪村委会', '枫坪村委'],
  ['𠮷田茶业公司', '𠮷田茶业'],
  [null, ''],
])('the tile for "%s" shows "%s"', (name, letters) =>
  expect(getTileLetters(name).join('')).toBe(letters),
)
