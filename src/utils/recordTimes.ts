import dayjs from 'dayjs'
import { settings } from '@/settings'

/**
 * A time as the server sends it. Most are strings in the platform's time zone, "2024-03-05 09:30:00"; some services
 * send a timestamp, or a string with another time zone. Old records may have none.
 */
export type RecordTime = string | number | null | undefined

/** Offset of the platform's time zone from UTC, in ms. */
const zoneOffsetMs = settings.platformUtcOffsetHours * 3_600_000

const zonedTimePattern = /^(\d+-\d+-\d+)[T ](\d+:\d+:\d+(?:\.\d+)?) ?(Z|[+-]\d\d:?\d\d)$/

/** Largest timestamp in ms. A larger number, such as an id, isn't a timestamp. */
const maxTimestamp = 8e15

function parseZonedTime(text: string) {
  // Timestamps are large numbers, negative for birthdays before 1970. A small number is a year.
  const number = Math.abs(Number(text))
  if (number > 1e10) return number < maxTimestamp ? Number(text) : NaN
  const [, day, clock, zone = ''] = zonedTimePattern.exec(text) ?? []
  return Date.parse(`${day}T${clock}${zone.replace(/(\d\d):?(\d\d)$/, '$1:$2')}`)
}

/**
 * Returns the date and time in the platform's time zone, "2024-03-05 09:30:00". An incomplete value, such as a date
 * without a time, stays incomplete.
 */
export function formatDateTime(time: RecordTime) {
  const text = String(time ?? '').trim()
  const timestamp = parseZonedTime(text)
  const dateTime = Number.isNaN(timestamp) ? text : new Date(timestamp + zoneOffsetMs).toISOString()
  return dateTime.replace(/^([\d-]+)T/, '$1 ').slice(0, 19)
}

/** Returns the date, "2024-03-05". */
export const dayOf = (time: RecordTime) => formatDateTime(time).slice(0, 10)
/** Returns the current date in the platform's time zone, because the phone may be set to another one. */
export const today = () => dayOf(Date.now())
export const thisYear = () => today().slice(0, 4)
/** Returns the date and time without seconds, "2024-03-05 09:30". */
export const formatToMinute = (time: RecordTime) => formatDateTime(time).slice(0, 16)
/** Returns the date, with the time unless it is midnight: the server adds "00:00:00" to some dates. */
export const formatDateOrTime = (time: RecordTime) => formatDateTime(time).replace(/ 00:00:00$/, '')
/** Returns the time, "09:30:00"; empty if the value is only a date. */
export const timeOfDay = (time: RecordTime) => formatDateTime(time).slice(11)

/** Returns the date as "2024年03月05日"; empty if there is none. */
export function formatChineseDate(time: RecordTime) {
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d)/.exec(formatDateTime(time)) ?? []
  return year ? `${year}年${month}月${day}日` : ''
}

/** Returns the timestamp in ms, like `Date.now()`, whatever time zone the phone is set to. NaN if there is none. */
export function toTimestamp(time: RecordTime) {
  const [year, month = 1, day = 1, ...clock] = formatDateTime(time).match(/\d+/g)?.map(Number) ?? []
  const [hours = 0, minutes = 0, seconds = 0] = clock
  return year ? Date.UTC(year, month - 1, day, hours, minutes, seconds) - zoneOffsetMs : NaN
}

/**
 * Returns a relative time: 今天 09:30, 昨天 18:00, 12月24日, 2025年3月1日; "今天" for a date without a time. Components call
 * it through `useRelativeTime`.
 */
export function formatRelativeTime(time: RecordTime, today: string) {
  const day = dayjs(formatDateTime(time))
  if (!time || !day.isValid()) return ''
  const daysAgo = dayjs(today).diff(day.startOf('day'), 'day')
  if (daysAgo === 0 || daysAgo === 1)
    return `${daysAgo ? '昨天' : '今天'}${formatDateOrTime(time).slice(10, 16)}`
  return day.format(day.isSame(today, 'year') ? 'M月D日' : 'YYYY年M月D日')
}
