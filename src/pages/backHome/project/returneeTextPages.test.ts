/*
 * Runs the `findError` of each field on texts it must accept or reject. Comparing the filtered
 * lists with `[]` makes a failure show the misjudged texts.
 */
import { expect, test } from 'vitest'
import { textPages } from './returneeTextPages'

test.each([
  ['username', ['田小', '田小满满'], ['', '田', '田小满满满']],
  [
    'phone',
    ['13800000001', '+8613800000001', '008613800000001'],
    ['', '12800000001', '1380000000'],
  ],
  ['amount', ['', '0', '80', '8.25'], ['-5', '8.', '.', '8.2.5']],
  ['operationDuration', ['', '3', '120', '2.5', '-1', '1000.0'], ['1000', '2.55', '三年']],
])('accepts only valid texts for the field "%s"', (field, validTexts, invalidTexts) => {
  // A missing field or `findError` counts as no error, so the invalid texts would make the test
  // fail.
  const hasError = (text: string) => !!textPages[field]?.findError?.(text)
  expect(validTexts.filter(hasError)).toEqual([])
  expect(invalidTexts.filter((text) => !hasError(text))).toEqual([])
})
