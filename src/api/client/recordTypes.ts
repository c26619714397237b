import type { ApiReply, Rows } from './request'

/** A new record: the server gives it its id. */
export type Draft<Row extends { id: string }> = Omit<Row, 'id'>

/** Which page of a list. Optional, because the list block fills it in. */
export interface Page {
  pageNum?: number
  pageSize?: number
}

/**
 * How the list of what an entity keeps is asked for, whatever names the server has for that: by the entity's page, and
 * for links, which find one record in it. `search` is empty for all.
 */
export type EntityList<Row> = (
  page: Page,
  entity: string,
  search: string,
) => Promise<ApiReply<Rows<Row> | { records: Row[]; total: number }>>

/** Codes that arrive as a number from some calls and as text from others. */
export type Code = number | string
