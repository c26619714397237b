import type { Person } from './people'

export type RequestParams = Partial<Record<string, string>>

/** Filters, order and reply format of a list. */
export interface Listing<Row> {
  /** Filters named like the field that they compare. Several values are joined by ",". */
  equals?: Extract<keyof Row, string>[]
  contains?: Extract<keyof Row, string>[]
  /** Other filters, by the name of their request parameter. */
  where?: Record<string, (row: Row, value: string, given: RequestParams) => boolean>
  /** Whether this list may show a row at all, whatever the filters. */
  only?: (row: Row, asker: Person | undefined, given: RequestParams) => boolean
  sort?: (a: Row, b: Row, given: RequestParams) => number
  /** Names of the members with the rows and their total. A function returns any other format. */
  reply?: keyof typeof replyFormats | ((rows: unknown[], total: number) => unknown)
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
  const reply = typeof list.reply === 'function' ? list.reply : replyFormats[list.reply ?? 'rows']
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
  const { equals = [], contains = [], where = {}, only = () => true } = list
  const text = (field: Extract<keyof Row, string>) => String(row[field] ?? '')
  return (
    only(row, asker, given) &&
    equals.every((field) => !given[field] || given[field].split(',').includes(text(field))) &&
    contains.every((field) => !given[field] || text(field).includes(given[field])) &&
    Object.entries(where).every(([name, fits]) => !given[name] || fits(row, given[name], given))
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
