import type { RequestParams } from '../core/listing'
import { now } from '../core/now'

/** Lengths in days of the periods by which notices, news and letters can be filtered, by the value of `timeType`. */
const periodDays: Partial<Record<string, number>> = { 1: 7, 2: 14, 3: 30 }

/** For a list's `customFilters`: keeps rows published within the period that `timeType` selects. */
export const createPeriodFilter = <Row>(getTime: (row: Row) => string) => ({
  timeType: (row: Row, type: string) =>
    now().diff(getTime(row), 'day') < (periodDays[type] ?? Infinity),
})

/** For a list's `sort`: newest first, unless `isOldestFirst`. */
export const createTimeComparator =
  <Row>(getTime: (row: Row) => string, isOldestFirst: (params: RequestParams) => boolean) =>
  (a: Row, b: Row, params: RequestParams) =>
    getTime(b).localeCompare(getTime(a)) * (isOldestFirst(params) ? -1 : 1)
