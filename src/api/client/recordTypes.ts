import type { ApiReply, Rows } from './request'

/** A new record, without the id that the server assigns. */
export type Draft<Row extends { id: string }> = Omit<Row, 'id'>

/** Number and size of the requested list page. Usually `usePagedList` adds them. */
export interface Page {
  pageNum?: number
  pageSize?: number
}

/**
 * Loads a page of a business entity's records, with the same parameters for all kinds. Used by the lists of these
 * records, and by links to find one of them. An empty `search` matches all records.
 */
export type EntityRecordLoader<Row> = (
  page: Page,
  entity: string,
  search: string,
) => Promise<ApiReply<Rows<Row> | { records: Row[]; total: number }>>

/** A code or number that some calls represent as a number and others as a string. */
export type StringOrNumber = number | string
