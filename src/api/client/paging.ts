/** Which page of a list. Optional, because the list block fills it in. */
export interface Page {
  pageNum?: number
  pageSize?: number
}
