import type { ApiReply, Rows } from './request'

/** A new record, without the id that the server assigns. */
export type Draft<Row extends { id: string }> = Omit<Row, 'id'>

/** The page of a list. Optional, because the list component fills it in. */
export interface Page {
  pageNum?: number
  pageSize?: number
}

/**
 * Loads a page of a business entity's records, with the same parameters for all kinds. Used by the entity's list, and
 * by links to find one record. An empty `search` returns all records.
 */
export type EntityList<Row> = (
  page: Page,
  entity: string,
  search: string,
) => Promise<ApiReply<Rows<Row> | { records: Row[]; total: number }>>

/** Codes that arrive as a number from some calls and as text from others. */
export type Code = number | string
