/*
 * Checks that shares are rounded to two decimals without trailing zeros, so 2 of 6 gives 33.33%,
 * and that a sum of 0 gives 0%.
 */
import { expect, test } from 'vitest'
import { formatShare } from './ringArcs'

test.each([
  [60, 20, '投入 75%'],
  [1, 12_345_678, '投入 0%'],
  [2, 4, '投入 33.33%'],
  [0, 0, '投入 0%'],
])('for input costs of %d and sales of %d, the legend shows "%s"', (input, sales, label) => {
  const color = ''
  const slices = [
    { name: '投入', value: input, color },
    { name: '销售', value: sales, color },
  ]
  expect(formatShare('投入', slices)).toBe(label)
})
