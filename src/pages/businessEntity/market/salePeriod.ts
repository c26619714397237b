import { type RecordTime, writtenDay } from '@/utils/recordTimes'

/** From when until when something is sold; a dash unless both are told. */
export const salePeriod = (start: RecordTime, end: RecordTime) =>
  start && end ? `${writtenDay(start) || '-'} - ${writtenDay(end) || '-'}` : '-'
