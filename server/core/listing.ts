import type { Person } from './people'

export type RequestParams = Partial<Record<string, string>>

/** Filters, order and reply format of a list. */
export interface Listing<Row> {
  /** Fields to filter by exact value. A request may send several values, joined by ",". */
  exactFilters?: Extract<keyof Row, string>[]
  /** Fields to filter by a text that they contain. */
  textFilters?: Extract<keyof Row, string>[]
  /** Other filters, by the name of their request parameter. */
  customFilters?: Record<string, (row: Row, value: string, params: RequestParams) => boolean>
  /** Whether a row belongs to this list, apart from the filters. */
  isListed?: (row: Row, person: Person | undefined, params: RequestParams) => boolean
  sort?: (a: Row, b: Row, params: RequestParams) => number
  /** Key of `replyFormats`, or a function that returns any other format. */
  replyFormat?: keyof typeof replyFormats | ((rows: unknown[], total: number) => unknown)
}

const replyFormats = {
  rows: (rows: unknown[], total: number, pages: number) => ({ rows, total, pages }),
  records: (records: unknown[], total: number, pages: number) => ({ records, total, pages }),
  /** `records` is the total. */
  recordCount: (rows: unknown[], total: number) => ({ rows, records: total, total }),
  bare: (rows: unknown[]) => rows,
}

/** Filters, sorts and paginates rows, and returns the requested page in the list's reply format. */
export function createListData<Row>(
  rows: Row[],
  listing: Listing<Row>,
  requestParams: RequestParams,
  person: Person | undefined,
  convertOutput: (row: Row, person?: Person) => unknown,
) {
  const activeFilters = removeEmptyFilters(requestParams)
  const matchingRows = rows.filter((row) => matchesFilters(listing, row, activeFilters, person))
  if (listing.sort) matchingRows.sort((a, b) => listing.sort?.(a, b, activeFilters) ?? 0)
  const { page, pages } = paginate(matchingRows, activeFilters)
  const formatReply =
    typeof listing.replyFormat === 'function'
      ? listing.replyFormat
      : replyFormats[listing.replyFormat ?? 'rows']
  return formatReply(
    page.map((row) => convertOutput(row, person)),
    matchingRows.length,
    pages,
  )
}

/** Removes filters that are empty or "全部" (all). */
const removeEmptyFilters = (requestParams: RequestParams): RequestParams =>
  Object.fromEntries(Object.entries(requestParams).filter(([, value]) => value && value !== '全部'))

function matchesFilters<Row>(
  listing: Listing<Row>,
  row: Row,
  params: RequestParams,
  person?: Person,
) {
  const { exactFilters = [], textFilters = [], customFilters = {}, isListed = () => true } = listing
  const getText = (field: Extract<keyof Row, string>) => String(row[field] ?? '')
  return (
    isListed(row, person, params) &&
    exactFilters.every(
      (field) => !params[field] || params[field].split(',').includes(getText(field)),
    ) &&
    textFilters.every((field) => !params[field] || getText(field).includes(params[field])) &&
    Object.entries(customFilters).every(
      ([name, isMatch]) => !params[name] || isMatch(row, params[name], params),
    )
  )
}

/** Returns one page of the rows. It contains all rows if the request has neither a page number nor a page size. */
function paginate<Row>(rows: Row[], { pageNum, page, pageSize }: RequestParams) {
  const pageNumber = Math.max(1, Number(pageNum ?? page) || 1)
  const rowsPerPage = Number(pageSize) || ((pageNum ?? page) ? 10 : rows.length) || 1
  return {
    page: rows.slice((pageNumber - 1) * rowsPerPage, pageNumber * rowsPerPage),
    pages: Math.ceil(rows.length / rowsPerPage),
  }
}
