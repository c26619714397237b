/*
 * Checks that 2,000 jin make a tonne, shown with two decimals, and that a sale period needs both a
 * start and an end, where the end "无" becomes a dash.
 */
import { expect, test } from 'vitest'
import { salePeriod, tonnesLeft } from './offer'

test.each([
  [3000, '1.50'],
  ['1', '0.00'],
  [0, undefined],
  ['', undefined],
  [null, undefined],
])('%j jin are %s tonnes', (jin, tonnes) => expect(tonnesLeft(jin)).toBe(tonnes))

test.each([
  ['2026-03-05 08:00', '2026-11-20', '2026年03月05日 - 2026年11月20日'],
  ['2026-03-05', '无', '2026年03月05日 - -'],
  ['2026-03-05', '', '-'],
  [null, '2026-11-20', '-'],
])('sold from %j until %j', (start, end, text) => expect(salePeriod(start, end)).toBe(text))
