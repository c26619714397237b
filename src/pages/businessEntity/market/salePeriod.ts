import { formatChineseDate, type RecordTime } from '@/utils/recordTimes'

/** Returns the sale period, or "-" if one of the dates is missing. */
export const formatSalePeriod = (start: RecordTime, end: RecordTime) =>
  start && end ? `${formatChineseDate(start) || '-'} - ${formatChineseDate(end) || '-'}` : '-'
