import type { Person } from './people'

export type Given = Partial<Record<string, string>>

/** Filters, order and reply format of a list. */
export interface Listing<Row> {
  /** Filters named like the field that they compare. Several values are joined by ",". */
  equals?: Extract<keyof Row, string>[]
  contains?: Extract<keyof Row, string>[]
  /** Other filters, by the name of their request parameter. */
  where?: Record<string, (row: Row, value: string, given: Given) => boolean>
  /** Whether this list may show a row at all, whatever the filters. */
  only?: (row: Row, asker: Person | undefined, given: Given) => boolean
  sort?: (a: Row, b: Row, given: Given) => number
  /** Names of the members with the rows and their total. A function returns any other format. */
  reply?: keyof typeof replies | ((rows: unknown[], total: number) => unknown)
}

const replies = {
  rows: (rows: unknown[], total: number, pages: number) => ({ rows, total, pages }),
  records: (records: unknown[], total: number, pages: number) => ({ records, total, pages }),
  /** `records` is the total. */
  recordCount: (rows: unknown[], total: number) => ({ rows, records: total, total }),
  bare: (rows: unknown[]) => rows,
}

export function answerList<Row>(
  rows: Row[],
  list: Listing<Row>,
  asked: Given,
  asker: Person | undefined,
  show: (row: Row, asker?: Person) => unknown,
) {
  const given = withoutEmpty(asked)
  const found = rows.filter((row) => matches(list, row, given, asker))
  if (list.sort) found.sort((a, b) => list.sort?.(a, b, given) ?? 0)
  const { page, pages } = pageOf(found, given)
  const reply = typeof list.reply === 'function' ? list.reply : replies[list.reply ?? 'rows']
  return reply(
    page.map((row) => show(row, asker)),
    found.length,
    pages,
  )
}

/** Removes filters that are empty or "全部" (all). */
const withoutEmpty = (asked: Given): Given =>
  Object.fromEntries(Object.entries(asked).filter(([, value]) => value && value !== '全部'))

function matches<Row>(list: Listing<Row>, row: Row, given: Given, asker?: Person) {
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
function pageOf<Row>(rows: Row[], { pageNum, page, pageSize }: Given) {
  const number = Math.max(1, Number(pageNum ?? page) || 1)
  const size = Number(pageSize) || ((pageNum ?? page) ? 10 : rows.length) || 1
  return {
    page: rows.slice((number - 1) * size, number * size),
    pages: Math.ceil(rows.length / size),
  }
}
