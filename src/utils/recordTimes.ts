import dayjs from 'dayjs'
import { settings } from '@/settings'

/**
 * A time as the server sends it. Most are text in the platform's own zone, "2024-03-05 09:30:00"; some services
 * send a stamp, or a text that names another zone. Old records may have none.
 */
export type RecordTime = string | number | null | undefined

/** The platform's clocks are ahead of the world's by this, in ms. */
const ahead = settings.platformZone * 3_600_000

const worldTime = /^(\d+-\d+-\d+)[T ](\d+:\d+:\d+(?:\.\d+)?) ?(Z|[+-]\d\d:?\d\d)$/

/** A larger number, such as an id, is no time at all. */
const latest = 8e15

function stampOf(text: string) {
  // A stamp is far from 0 on either side: people were born before 1970, and years are small.
  const number = Math.abs(Number(text))
  if (number > 1e10) return number < latest ? Number(text) : NaN
  const [, day, clock, zone = ''] = worldTime.exec(text) ?? []
  return Date.parse(`${day}T${clock}${zone.replace(/(\d\d):?(\d\d)$/, '$1:$2')}`)
}

/** The time that a clock of the platform showed, "2024-03-05 09:30:00". What tells less stays as short as it is. */
export function clockTime(time: RecordTime) {
  const text = String(time ?? '').trim()
  const stamp = stampOf(text)
  const shown = Number.isNaN(stamp) ? text : new Date(stamp + ahead).toISOString()
  return shown.replace(/^([\d-]+)T/, '$1 ').slice(0, 19)
}

/** "2024-03-05" */
export const dayOf = (time: RecordTime) => clockTime(time).slice(0, 10)
/** The platform's day: a phone may be set to another zone. */
export const today = () => dayOf(Date.now())
export const thisYear = () => today().slice(0, 4)
/** "2024-03-05 09:30" */
export const minuteOf = (time: RecordTime) => clockTime(time).slice(0, 16)
/** The same as it was told: to some days a server adds a midnight. */
export const dayOrTime = (time: RecordTime) => clockTime(time).replace(/ 00:00:00$/, '')
/** "09:30:00"; empty where a day alone is told. */
export const timeOfDay = (time: RecordTime) => clockTime(time).slice(11)

/** "2024年03月05日", for papers and lists that write days out; empty where no day is told. */
export function writtenDay(time: RecordTime) {
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d)/.exec(clockTime(time)) ?? []
  return year ? `${year}年${month}月${day}日` : ''
}

/** The moment itself, in ms as `Date.now()` tells it, whatever zone the phone is set to. NaN without one. */
export function momentOf(time: RecordTime) {
  const [year, month = 1, day = 1, ...clock] = clockTime(time).match(/\d+/g)?.map(Number) ?? []
  const [hours = 0, minutes = 0, seconds = 0] = clock
  return year ? Date.UTC(year, month - 1, day, hours, minutes, seconds) - ahead : NaN
}

/** A time as people say it: 今天 09:30, 昨天 18:00, 12月24日, 2025年3月1日. Lists take it from `useSpokenTime`. */
export function spokenTime(time: RecordTime, today: string) {
  const day = dayjs(clockTime(time))
  if (!time || !day.isValid()) return ''
  const ago = dayjs(today).diff(day.startOf('day'), 'day')
  if (ago === 0) return day.format('今天 HH:mm')
  if (ago === 1) return day.format('昨天 HH:mm')
  return day.format(day.isSame(today, 'year') ? 'M月D日' : 'YYYY年M月D日')
}
