import { expect, test } from 'vitest'
import { textSteps } from './returneeTextSteps'

test.each([
  ['username', ['田小', '田小满满'], ['', '田', '田小满满满']],
  [
    'phone',
    ['13800000001', '+8613800000001', '008613800000001'],
    ['', '12800000001', '1380000000'],
  ],
  ['amount', ['', '0', '80', '8.25'], ['-5', '8.', '.', '8.2.5']],
  ['operationDuration', ['3', '120', '2.5', '-1', '1000.0'], ['', '1000', '2.55', '三年']],
])('%s', (field, good, bad) => {
  const isRefused = (text: string) => !!textSteps[field]?.findError?.(text)
  expect(good.filter(isRefused)).toEqual([])
  expect(bad.filter((text) => !isRefused(text))).toEqual([])
})
