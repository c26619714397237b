import dayjs from 'dayjs'
import type { PickerOption } from 'vant'
import { formatDateTime } from '@/utils/recordTimes'

const unitsByColumn: Record<string, string | undefined> = {
  year: '年',
  month: '月',
  day: '日',
  hour: '时',
  minute: '分',
}

/** `formatter` for date and time pickers: adds the units, since three bare numbers are easily confused. */
export const addDateUnits = (column: string, option: PickerOption) => ({
  ...option,
  text: `${option.text}${unitsByColumn[column] ?? ''}`,
})

/** Returns the time at which a picker opens: the field's value or, if that isn't a time, the current time. */
export function getInitialTime(time: string) {
  const parsedTime = dayjs(time)
  return parsedTime.isValid() ? parsedTime : dayjs(formatDateTime(Date.now()))
}

/** Returns the day at which a date picker opens, as the values of its columns: year, month, day. */
export const getInitialDayColumns = (time: string) =>
  getInitialTime(time).format('YYYY-MM-DD').split('-')
