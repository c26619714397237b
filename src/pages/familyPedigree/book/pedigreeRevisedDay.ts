import { formatChineseDate, type RecordTime } from '@/utils/recordTimes'

/** Returns the day of a pedigree's last revision. If there was none, the server sends "无". */
export const pedigreeRevisedDay = (time: RecordTime) => formatChineseDate(time) || '-'
