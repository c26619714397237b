import { expect, test } from 'vitest'
import { formatSalePeriod } from './salePeriod'

test.each([
  ['2026-03-05 08:00', '2026-11-20', '2026年03月05日 - 2026年11月20日'],
  ['2026-03-05', '无', '2026年03月05日 - -'],
  ['2026-03-05', '', '-'],
  [null, '2026-11-20', '-'],
])('formats the sale period from %j to %j as "%s"', (start, end, text) =>
  expect(formatSalePeriod(start, end)).toBe(text),
)
