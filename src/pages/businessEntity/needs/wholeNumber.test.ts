import { expect, test } from 'vitest'
import { formatWholeNumber } from './wholeNumber'

test.each([
  ['12a3', '123'],
  ['05', ''],
  ['10.50', '10.'],
  ['0', '0'],
  ['90071992547409931', '90071992547409931'],
])('formats the typed count "%s" as "%s"', (text, formattedText) => {
  expect(formatWholeNumber(text)).toBe(formattedText)
})
