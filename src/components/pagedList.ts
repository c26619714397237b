import { computed, onMounted, type Ref, ref, shallowRef } from 'vue'
import { type AppEvents, onEvent } from '@/app/events'
import { onPageShow } from '@/app/page'
import type { ApiReply } from '@/api/request'

/** What lists answer with: the rows under one of these names, and how many there are in all. */
interface ListData<Row> {
  rows?: Row[]
  /** In places the rows, in places their count. */
  records?: Row[] | number
  total?: number | string
  pages?: number
}

type ListReply<Row> = Pick<ApiReply, 'code'> & { data?: ListData<Row> | Row[] | null }

export interface PagedListOptions<Row> {
  /** Name of the page number in the call. */
  pageKey?: 'pageNum' | 'page'
  size?: number
  /** The end is reached when all are held; for some lists, when a page comes short or is the last one. */
  endsBy?: 'total' | 'shortPage' | 'pages'
  /** Rows that live outside the page, in the store. */
  rows?: Ref<Row[]>
  /** A row that is held already is replaced, not shown twice. */
  mergeBy?: (row: Row) => unknown
  /** Empties the list at once when it loads anew, as after a change of tab. */
  clears?: boolean
  /** False: the page makes the first call itself. */
  starts?: boolean
  reloadOnShow?: boolean
  reloadOn?: (keyof AppEvents)[]
}

export type ListState = 'first' | 'more' | 'loading' | 'end' | 'failed'

/**
 * A list that loads page by page. One request at a time; an answer to an older question is dropped,
 * and the page number moves on only after a success, so that a failed page is asked for again.
 */
export function usePagedList<Row>(
  call: (page: Record<string, number>) => Promise<ListReply<Row>>,
  options: PagedListOptions<Row> = {},
) {
  const { pageKey = 'pageNum', size = 10, endsBy = 'total', starts = true } = options
  const rows = options.rows ?? (shallowRef([]) as Ref<Row[]>)
  const state = ref<ListState>('first')
  const total = ref(0)
  let page = 0
  let question = 0

  async function load(next: number) {
    const asked = ++question
    state.value = rows.value.length ? 'loading' : 'first'
    let found: Found<Row> | undefined
    try {
      found = readRows(await call({ [pageKey]: next, pageSize: size }))
    } catch {
      // The list itself says that it could not load.
    }
    if (asked !== question) return
    if (!found) {
      state.value = 'failed'
      return
    }
    page = next
    rows.value = next === 1 ? found.rows : merged(rows.value, found.rows, options.mergeBy)
    total.value = found.total ?? rows.value.length
    const ended = {
      total: found.total === undefined || rows.value.length >= found.total,
      shortPage: found.rows.length < size,
      pages: next >= (found.pages ?? 1),
    }[endsBy]
    // A page without rows ends every list: a wrong count must not ask for ever.
    state.value = ended || !found.rows.length ? 'end' : 'more'
  }

  const reload = () => {
    if (options.clears) rows.value = []
    return load(1)
  }
  const more = async () => {
    if (state.value === 'more') await load(page + 1)
  }
  const retry = () => load(page + 1)

  if (options.reloadOnShow) onPageShow(reload)
  else if (starts) onMounted(reload)
  for (const name of options.reloadOn ?? []) onEvent(name, reload)

  const isEmpty = computed(() => state.value === 'end' && !rows.value.length)
  return { rows, state, total, isEmpty, reload, more, retry }
}

export type PagedList<Row> = ReturnType<typeof usePagedList<Row>>

interface Found<Row> {
  rows: Row[]
  total?: number
  pages?: number
}

function readRows<Row>({ code, data }: ListReply<Row>): Found<Row> | undefined {
  if (code !== 200) return undefined
  if (Array.isArray(data)) return { rows: data }
  const { rows, records, total, pages } = data ?? {}
  const count = total ?? (typeof records === 'number' ? records : undefined)
  return {
    rows: Array.isArray(records) ? records : (rows ?? []),
    total: count === undefined ? undefined : Number(count),
    pages,
  }
}

function merged<Row>(held: Row[], found: Row[], keyOf?: (row: Row) => unknown) {
  if (!keyOf) return [...held, ...found]
  const byKey = new Map([...held, ...found].map((row) => [keyOf(row), row]))
  return [...byKey.values()]
}
