import { formatChineseDate, type RecordTime } from '@/utils/recordTimes'

/** Formats the day of a pedigree's last revision. Returns "-" for anything but a date, such as "无". */
export const formatRevisionDay = (time: RecordTime) => formatChineseDate(time) || '-'
