/** A new record: the server gives it its id. */
export type Draft<Row extends { id: string }> = Omit<Row, 'id'>

/** Which page of a list. Optional, because the list block fills it in. */
export interface Page {
  pageNum?: number
  pageSize?: number
}

/** Codes that arrive as a number from some calls and as text from others. */
export type Code = number | string
