import { expect, test } from 'vitest'
import { formatKilometres, getKilometresBetween } from './distance'

test.each([
  [12.96, '12.9'],
  [12, '12'],
  [0.05, '0.0'],
  [3.1416, '3.1'],
  [11.99999, '12'],
  [0, '0'],
])('formats %d km as %s', (kilometres, text) => expect(formatKilometres(kilometres)).toBe(text))

test('measures a tenth of a degree to the north and to the east', () => {
  expect(getKilometresBetween([113, 28], [113, 28.1])).toBeCloseTo(11.132, 3)
  expect(getKilometresBetween([113, 28], [113.1, 28])).toBeCloseTo(9.829, 3)
})
