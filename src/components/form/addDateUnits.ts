import dayjs from 'dayjs'
import type { PickerOption } from 'vant'
import { formatDateTime } from '@/utils/recordTimes'

const units: Record<string, string | undefined> = {
  year: '年',
  month: '月',
  day: '日',
  hour: '时',
  minute: '分',
}

/** `formatter` for date and time pickers: adds the units, since three bare numbers are easily confused. */
export const addDateUnits = (column: string, option: PickerOption) => ({
  ...option,
  text: `${option.text}${units[column] ?? ''}`,
})

/** Returns the initial time of a date picker: the current time if none is known. */
export function wheelTime(time: string) {
  const parsedTime = dayjs(time)
  return parsedTime.isValid() ? parsedTime : dayjs(formatDateTime(Date.now()))
}

/** Returns the initial columns of a date picker. */
export const wheelDay = (time: string) => wheelTime(time).format('YYYY-MM-DD').split('-')
