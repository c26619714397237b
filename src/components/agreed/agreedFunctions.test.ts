import { afterEach, expect, test, vi } from 'vitest'
import { wgs84ToGcj02 } from '@/utils/coordinates'
import {
  formatDistance,
  getWLSFMList,
  location_change,
  marker_change,
  polygon_change,
} from './agreedFunctions'

afterEach(() => void vi.useRealTimers())

test.each([
  [999, '999 m'],
  [12.5, '12.5 m'],
  [1500, '1.50 km'],
])('formats a distance of %d metres', (metres, text) => {
  expect(formatDistance(metres)).toBe(text)
})

test.each([
  [90_061_500, [1, '01', '01', '01']],
  [-500, [-1, '23', '59', '59']],
])('splits %d ms into days, hours, minutes and seconds', (ahead, left) => {
  vi.useFakeTimers()
  expect(getWLSFMList(Date.now() + ahead)).toEqual(left)
})

test('converts polygons and records between coordinate systems', () => {
  const convertedPoint = wgs84ToGcj02(113, 28)
  expect(polygon_change([['113', '28']])).toEqual([[convertedPoint]])
  expect(polygon_change([])).toEqual([[]])

  const record = { lng: 113, lat: 28 }
  expect(location_change(record, '')).toBe(record)
  expect([record.lng, record.lat]).toEqual(convertedPoint)
  expect(marker_change([record], 'gcj02_to_wgs84')[0]).toBe(record)
  expect(record.lng).toBeCloseTo(113, 7)
})
