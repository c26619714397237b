import dayjs from 'dayjs'
import { clockTime } from '@/utils/recordTimes'

const day = (time: string) =>
  time === '无' ? '-' : dayjs(clockTime(time)).format('YYYY年MM月DD日')

/** From when until when something is sold; a dash unless both are told. */
export const salePeriod = (start: string | null | undefined, end: string | null | undefined) =>
  start && end ? `${day(start)} - ${day(end)}` : '-'
