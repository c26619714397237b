import { expect, test } from 'vitest'
import { cutToWidth } from './cutToWidth'

const measure = (text: string) => [...text].length * 10

test.each([
  ['稻花香米', 40, '稻花香米'],
  ['稻花香米', 39, '稻...'],
  ['高山稻花香米礼盒', 70, '高山稻花...'],
  ['稻花香米', 5, '稻...'],
])('shows "%s" in a width of %i px as "%s"', (text, width, shortText) =>
  expect(cutToWidth(text, width, measure)).toBe(shortText),
)
