import { afterEach, expect, test, vi } from 'vitest'
import { getFileType } from './fileType'
import {
  dayOf,
  formatDistance,
  getWLSFMList,
  handelsformatje,
  stringFormatter,
} from './displayFormats'
import { removeXzqhZero } from './regionCode'

afterEach(() => void vi.useRealTimers())

test.each([
  [handelsformatje, 1234567, '1,234,567'],
  [handelsformatje, 1234.5, '1,234.5'],
  [handelsformatje, '1234.50', '1,234.50'],
  [handelsformatje, -1234.5, '-1,234.5'],
  [handelsformatje, -0.5, '-0.5'],
  [handelsformatje, '', 0],
  [formatDistance, 999, '999 m'],
  [formatDistance, 12.5, '12.5 m'],
  [formatDistance, 1500, '1.50 km'],
  [removeXzqhZero, '43000000000000', '43'],
  [removeXzqhZero, '43100200000000', '431002'],
  [removeXzqhZero, '43100210000000', '431002100'],
  [removeXzqhZero, '43100210020000', '431002100200'],
  [removeXzqhZero, '1', '10'],
  [removeXzqhZero, '0', ''],
  [getFileType, '/a.mp4?v=1', 'video'],
  [getFileType, '/a.PNG', 'image'],
  [getFileType, '/a.Png', 'file'],
  [getFileType, '/png/rm', 'file'],
  [getFileType, '', undefined],
  [dayOf, '2026-03-01 00:00:00', '2026-03-01'],
  [dayOf, new Date(2026, 2, 1).getTime(), '2026-03-01'],
  [dayOf, String(new Date(2026, 2, 1).getTime()), '2026-03-01'],
  [dayOf, '2026', '2026'],
  [dayOf, null, ''],
  [stringFormatter, undefined, ''],
  [stringFormatter, '稻'.repeat(33), '稻'.repeat(33)],
  [stringFormatter, '稻'.repeat(34), `${'稻'.repeat(33)}...`],
  [stringFormatter, '🌾'.repeat(17), `${'🌾'.repeat(16)}...`],
])('%o of %j', (format, value, text) => {
  expect((format as (value: unknown) => unknown)(value)).toBe(text)
})

test.each([
  [90_061_500, [1, '01', '01', '01']],
  [-500, [-1, '23', '59', '59']],
])('%d ms ahead', (ahead, left) => {
  vi.useFakeTimers()
  expect(getWLSFMList(Date.now() + ahead)).toEqual(left)
})
