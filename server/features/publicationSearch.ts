import type { RequestParams } from '../core/listing'
import { now } from '../core/now'

/** The time filters of notices, news and letters, in days. */
const periodDays: Partial<Record<string, number>> = { 1: 7, 2: 14, 3: 30 }

/** For a list's `where`: rows published within the period that `timeType` selects. */
export const createPeriodFilter = <Row>(timeOf: (row: Row) => string) => ({
  timeType: (row: Row, type: string) =>
    now().diff(timeOf(row), 'day') < (periodDays[type] ?? Infinity),
})

/** For a list's `sort`: newest first, unless `isOldestFirst`. */
export const byTime =
  <Row>(timeOf: (row: Row) => string, isOldestFirst: (given: RequestParams) => boolean) =>
  (a: Row, b: Row, given: RequestParams) =>
    timeOf(b).localeCompare(timeOf(a)) * (isOldestFirst(given) ? -1 : 1)
