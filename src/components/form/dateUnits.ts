import dayjs from 'dayjs'
import type { PickerOption } from 'vant'
import { clockTime } from '@/utils/recordTimes'

const units: Record<string, string | undefined> = {
  year: '年',
  month: '月',
  day: '日',
  hour: '时',
  minute: '分',
}

/** The `formatter` of wheels for a day or a time: without their units three bare numbers are easily taken for each other. */
export const dateUnits = (column: string, option: PickerOption) => ({
  ...option,
  text: `${option.text}${units[column] ?? ''}`,
})

/** Where a date wheel stands when it opens: now, where no time is known. */
export function wheelTime(time: string) {
  const known = dayjs(time)
  return known.isValid() ? known : dayjs(clockTime(Date.now()))
}

/** The columns of a date wheel. */
export const wheelDay = (time: string) => wheelTime(time).format('YYYY-MM-DD').split('-')
