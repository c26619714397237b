import { type RecordTime, toTimestamp } from '@/utils/recordTimes'

/** Returns the milliseconds from `now` until `time`: negative once it has passed, 0 if it is missing or invalid. */
export const getMsUntil = (time: RecordTime, now: number) => toTimestamp(time) - now || 0

const padToTwoDigits = (value: number) => String(value).padStart(2, '0')

/** Formats the remaining time as "3天" and "05:07:09"; zero if it has passed. */
export function formatRemainingTime(milliseconds: number) {
  const seconds = Math.max(0, Math.floor(milliseconds / 1000))
  const clock = [Math.floor(seconds / 3600) % 24, Math.floor(seconds / 60) % 60, seconds % 60]
  return { days: `${Math.floor(seconds / 86400)}天`, clock: clock.map(padToTwoDigits).join(':') }
}
