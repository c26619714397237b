import { expect, test } from 'vitest'
import { formatSupplyClass } from './formatSupplyClass'

test.each([
  ['{"firstLabel":"农产品","secondLabel":"蔬菜"}', '农产品/蔬菜'],
  ['{"firstLabel":"农产品"}', '农产品'],
  ['', ''],
  ['{"first', ''],
])('returns the labels of the class %j', (text, label) =>
  expect(formatSupplyClass(text)).toBe(label),
)
