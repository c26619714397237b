import { formatChineseDate, type RecordTime } from '@/utils/recordTimes'

/** Formats the day of a pedigree's last revision. Returns "-" if there was none: the server then sends "无". */
export const formatRevisionDay = (time: RecordTime) => formatChineseDate(time) || '-'
