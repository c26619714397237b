import { expect, test } from 'vitest'
import { wholeNumber } from './wholeNumber'

test.each([
  ['12a3', '123'],
  ['05', ''],
  ['10.50', '10.'],
  ['0', '0'],
  ['90071992547409931', '90071992547409931'],
])('reduces "%s" to "%s"', (text, kept) => {
  expect(wholeNumber(text)).toBe(kept)
})
