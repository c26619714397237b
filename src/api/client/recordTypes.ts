import type { ApiReply, Rows } from './request'

/** A new record: the server gives it its id. */
export type Draft<Row extends { id: string }> = Omit<Row, 'id'>

/** Which page of a list. Optional, because the list block fills it in. */
export interface Page {
  pageNum?: number
  pageSize?: number
}

/**
 * Asks for a page of what a business entity keeps, whatever names the server has for that. Its own list uses it, and
 * so do links, which look for one record in it. Without `search` come all.
 */
export type EntityList<Row> = (
  page: Page,
  entity: string,
  search: string,
) => Promise<ApiReply<Rows<Row> | { records: Row[]; total: number }>>

/** Codes that arrive as a number from some calls and as text from others. */
export type Code = number | string
