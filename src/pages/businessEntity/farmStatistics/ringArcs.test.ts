import { expect, test } from 'vitest'
import { shareText } from './ringArcs'

test.each([
  [60, 20, '投入 75%'],
  [1, 12_345_678, '投入 0%'],
  [2, 4, '投入 33.33%'],
  [0, 0, '投入 0%'],
])("shows the input's share for input %d and sales %d", (input, sales, caption) => {
  const color = ''
  const slices = [
    { name: '投入', value: input, color },
    { name: '销售', value: sales, color },
  ]
  expect(shareText('投入', slices)).toBe(caption)
})
