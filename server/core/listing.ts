import type { Person } from './people'

export type RequestParams = Partial<Record<string, string>>

/** Filters, order and reply format of a list. */
export interface Listing<Row> {
  /** Fields that requests filter by exact value, or by several joined by ",". */
  exactFilters?: Extract<keyof Row, string>[]
  textFilters?: Extract<keyof Row, string>[]
  /** Other filters, by the name of their request parameter. */
  customFilters?: Record<string, (row: Row, value: string, given: RequestParams) => boolean>
  /** Whether this list may show a row at all, whatever the filters. */
  isListed?: (row: Row, asker: Person | undefined, given: RequestParams) => boolean
  sort?: (a: Row, b: Row, given: RequestParams) => number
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

export function answerList<Row>(
  rows: Row[],
  list: Listing<Row>,
  asked: RequestParams,
  asker: Person | undefined,
  show: (row: Row, asker?: Person) => unknown,
) {
  const activeFilters = removeEmptyFilters(asked)
  const matchingRows = rows.filter((row) => matches(list, row, activeFilters, asker))
  if (list.sort) matchingRows.sort((a, b) => list.sort?.(a, b, activeFilters) ?? 0)
  const { page, pages } = paginate(matchingRows, activeFilters)
  const reply =
    typeof list.replyFormat === 'function'
      ? list.replyFormat
      : replyFormats[list.replyFormat ?? 'rows']
  return reply(
    page.map((row) => show(row, asker)),
    matchingRows.length,
    pages,
  )
}

/** Removes filters that are empty or "全部" (all). */
const removeEmptyFilters = (asked: RequestParams): RequestParams =>
  Object.fromEntries(Object.entries(asked).filter(([, value]) => value && value !== '全部'))

function matches<Row>(list: Listing<Row>, row: Row, given: RequestParams, asker?: Person) {
  const { exactFilters = [], textFilters = [], customFilters = {}, isListed = () => true } = list
  const text = (field: Extract<keyof Row, string>) => String(row[field] ?? '')
  return (
    isListed(row, asker, given) &&
    exactFilters.every((field) => !given[field] || given[field].split(',').includes(text(field))) &&
    textFilters.every((field) => !given[field] || text(field).includes(given[field])) &&
    Object.entries(customFilters).every(
      ([name, fits]) => !given[name] || fits(row, given[name], given),
    )
  )
}

/** Returns one page of the rows. Without a page number and a page size, this is the whole list. */
function paginate<Row>(rows: Row[], { pageNum, page, pageSize }: RequestParams) {
  const pageNumber = Math.max(1, Number(pageNum ?? page) || 1)
  const rowsPerPage = Number(pageSize) || ((pageNum ?? page) ? 10 : rows.length) || 1
  return {
    page: rows.slice((pageNumber - 1) * rowsPerPage, pageNumber * rowsPerPage),
    pages: Math.ceil(rows.length / rowsPerPage),
  }
}
