import { expect, test } from 'vitest'
import {
  dayOf,
  formatChineseDate,
  formatDateTime,
  formatToMinute,
  timeOfDay,
  toTimestamp,
} from './recordTimes'

const timestamp = Date.UTC(2023, 9, 2, 16, 5, 9)

test.each([
  '2023-10-03 00:05:09',
  '2023-10-03T00:05:09',
  '2023-10-02T16:05:09.000+0000',
  '2023-10-02T16:05:09Z',
  '2023-10-03T00:05:09+08:00',
  timestamp,
  String(timestamp),
])('formats %j as 00:05 in China time', (time) => {
  expect([dayOf(time), formatToMinute(time), timeOfDay(time), toTimestamp(time)]).toEqual([
    '2023-10-03',
    '2023-10-03 00:05',
    '00:05:09',
    timestamp,
  ])
})

test.each([
  [null, ''],
  ['', ''],
  ['无', '无'],
  ['2026', '2026'],
  [2026, '2026'],
  ['2026-03-01', '2026-03-01'],
])('formats %j as %j, without a time of day', (time, dateTime) => {
  expect([formatDateTime(time), timeOfDay(time)]).toEqual([dateTime, ''])
})

test('formats a timestamp before 1970', () => expect(dayOf(-631180800000)).toBe('1950-01-01'))

test('an invalid time has no timestamp and no date', () => {
  expect(toTimestamp('无')).toBeNaN()
  expect([formatChineseDate('无'), formatChineseDate('2026-03-01 08:00:00')]).toEqual([
    '',
    '2026年03月01日',
  ])
})
