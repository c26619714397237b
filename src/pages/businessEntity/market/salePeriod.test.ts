import { expect, test } from 'vitest'
import { salePeriod } from './salePeriod'

test.each([
  ['2026-03-05 08:00', '2026-11-20', '2026年03月05日 - 2026年11月20日'],
  ['2026-03-05', '无', '2026年03月05日 - -'],
  ['2026-03-05', '', '-'],
  [null, '2026-11-20', '-'],
])('formats the sale period from %j to %j', (start, end, text) =>
  expect(salePeriod(start, end)).toBe(text),
)
