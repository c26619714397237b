import { expect, test } from 'vitest'
import { formatTonnesForSale } from './goodsWords'

test.each([
  [500, '可售0吨'],
  ['1000', '可售1吨'],
  [198_999, '可售99吨'],
  [199_000, '可售99+吨'],
  [0, ''],
])('formats %j jin for sale as %j', (jin, text) => expect(formatTonnesForSale(jin)).toBe(text))

test('an unknown quantity for sale has no text', () =>
  expect(formatTonnesForSale(undefined)).toBe(''))
