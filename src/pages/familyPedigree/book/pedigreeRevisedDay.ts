import { type RecordTime, writtenDay } from '@/utils/recordTimes'

/** The day of a pedigree's last revision; the server says "无" where there was none. */
export const pedigreeRevisedDay = (time: RecordTime) => writtenDay(time) || '-'
