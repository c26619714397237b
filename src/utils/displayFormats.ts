import dayjs, { type ConfigType } from 'dayjs'

const excerptLength = 33

/** The start of a long text, for rows that have room for a line or two. */
export function excerpt(text: string | null | undefined) {
  if (!text || text.length <= excerptLength) return text ?? ''
  // A rare character takes two units; half of one would show as a box.
  return `${text.slice(0, excerptLength).replace(/[\uD800-\uDBFF]$/, '')}...`
}

/** An amount with thousands separators; its decimals stay as they were written. */
export function withThousands(amount: number | string | null | undefined) {
  if (!amount) return 0
  const [, decimals, ...more] = String(amount).split('.')
  const whole = Math.trunc(Number(amount)).toLocaleString('en-US')
  return decimals !== undefined && !more.length ? `${whole}.${decimals}` : whole
}

/** Days, hours, minutes and seconds until a time. */
export function countdownParts(date: ConfigType): [number, string, string, string] {
  const seconds = Math.floor((dayjs(date).valueOf() - Date.now()) / 1000)
  const days = Math.floor(seconds / 86400)
  const rest = seconds - days * 86400
  const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0')
  return [days, twoDigits(rest / 3600), twoDigits((rest / 60) % 60), twoDigits(rest % 60)]
}

export const formatDistance = (metres: number) =>
  metres >= 1000 ? `${(metres / 1000).toFixed(2)} km` : `${metres} m`

/** The day of a record's time, "2024-03-05". Old records may have none, and some a time stamp. */
export function dayOf(time: string | number | null | undefined) {
  const isStamp = Number(time) > 1e10
  return isStamp ? dayjs(Number(time)).format('YYYY-MM-DD') : String(time ?? '').slice(0, 10)
}

/** A time as people say it, for lists: 今天 09:30, 昨天 18:00, 12月24日, 2025年3月1日. */
export function spokenTime(time: ConfigType) {
  const day = dayjs(time)
  if (!time || !day.isValid()) return ''
  const today = dayjs().startOf('day')
  const ago = today.diff(day.startOf('day'), 'day')
  if (ago === 0) return day.format('今天 HH:mm')
  if (ago === 1) return day.format('昨天 HH:mm')
  return day.format(day.isSame(today, 'year') ? 'M月D日' : 'YYYY年M月D日')
}
