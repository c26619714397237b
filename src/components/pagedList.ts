import { computed, onMounted, type Ref, ref, shallowRef, watch } from 'vue'
import { type AppEvents, onEvent } from '@/app/events'
import { onNetworkBack } from '@/app/onNetworkBack'
import { onPageShow } from '@/app/page'
import type { ApiReply } from '@/api/request'

/** What lists answer with: the rows under one of these names, and how many there are in all. */
interface ListData<Row> {
  rows?: Row[] | null
  /** In places the rows, in places their count. */
  records?: Row[] | number | null
  total?: number | string | null
  pages?: number | null
}

type ListReply<Row> = Pick<ApiReply, 'code'> & { data?: ListData<Row> | Row[] | null }

type Mark = string | number | null | undefined

export interface PagedListOptions<Row> {
  /** Name of the page number in the call. */
  pageKey?: 'pageNum' | 'page'
  size?: number
  /**
   * The end is reached when all are held; for some lists, when a page comes short or is the last one.
   * "pastTotal" asks once more after a full last page: others may have added to the list meanwhile.
   */
  endsBy?: 'total' | 'shortPage' | 'pages' | 'pastTotal'
  /** What the call filters by, such as a tab or a search. A change empties the list and asks anew. */
  filters?: () => unknown
  /** Rows that live outside the page, in the store. */
  rows?: Ref<Row[]>
  /** Tells a row that is held already; it is replaced, not shown twice. Without it the `id` tells. */
  mergeBy?: (row: Row) => Mark
  /** While it answers false nothing is asked, as for the rows of a user who is logged out. */
  enabled?: () => boolean
  /** False: the page makes the first call itself. */
  starts?: boolean
  /** Both load again what is held and leave the user where he was. */
  reloadOnShow?: boolean
  reloadOn?: (keyof AppEvents)[]
}

export type ListState = 'first' | 'more' | 'loading' | 'end' | 'failed' | 'login'

/**
 * A list that loads page by page. One request at a time; an answer to an older question is dropped,
 * and the page number moves on only after a success, so that a failed page is asked for again.
 */
export function usePagedList<Row>(
  call: (page: Record<string, number>) => Promise<ListReply<Row>>,
  options: PagedListOptions<Row> = {},
) {
  const { pageKey = 'pageNum', size = 10, endsBy = 'total', starts = true } = options
  /** What tells a row from the others; some come without. */
  const markOf = (row: Row) => {
    const mark = options.mergeBy ? options.mergeBy(row) : (row as { id?: Mark }).id
    return mark === null || mark === '' ? undefined : mark
  }
  /** A list that grew on the server meanwhile sends the last rows of one page again with the next. */
  const withoutDoubles = (found: Row[]) => [
    ...new Map(found.map((row) => [markOf(row) ?? row, row])).values(),
  ]
  const keyOf = (row: Row, index: number) => String(markOf(row) ?? `#${index}`)

  const rows = options.rows ?? (shallowRef([]) as Ref<Row[]>)
  const state = ref<ListState>('first')
  const total = ref(0)
  let page = 0
  let question = 0
  let retry = reload

  async function load(first: number, last = first) {
    if (options.enabled?.() === false) return
    const asked = ++question
    retry = () => load(first, last)
    state.value = rows.value.length ? 'loading' : 'first'
    const found: Row[] = []
    let answer: Answer<Row> = { rows: [] }
    for (let next = first; next <= last; next++) {
      const reply = await call({ [pageKey]: next, pageSize: size }).catch(() => undefined)
      if (asked !== question) return
      if (reply?.code !== 200) {
        state.value = reply?.code === 401 ? 'login' : 'failed'
        return
      }
      answer = read(reply)
      found.push(...answer.rows)
    }
    page = last
    const held = first === 1 ? [] : rows.value
    rows.value = withoutDoubles([...held, ...found])
    total.value = answer.total ?? rows.value.length
    const ended = {
      total: answer.total === undefined || rows.value.length >= answer.total,
      shortPage: answer.rows.length < size,
      pages: last >= (answer.pages ?? 1),
      pastTotal: last * size > (answer.total ?? 0),
    }[endsBy]
    // A page without rows ends every list: a wrong count must not ask for ever.
    state.value = ended || !answer.rows.length ? 'end' : 'more'
  }

  function reload() {
    return load(1)
  }
  const more = async () => {
    if (state.value === 'more') await load(page + 1)
  }
  /** Loads again what is held, and leaves the user where he is. */
  const refresh = () => load(1, Math.max(1, page))

  if (options.reloadOnShow) onPageShow(refresh)
  else {
    if (starts) onMounted(reload)
    // Whoever comes back from the login page need not ask.
    onPageShow(() => {
      if (['failed', 'login'].includes(state.value)) void retry()
    })
  }
  onNetworkBack(() => state.value === 'failed' && retry())
  for (const name of options.reloadOn ?? []) onEvent(name, refresh)
  if (options.filters || options.enabled)
    watch([() => options.filters?.(), () => options.enabled?.()], () => {
      rows.value = []
      void reload()
    })

  const isEmpty = computed(() => state.value === 'end' && !rows.value.length)
  return { rows, state, total, isEmpty, keyOf, reload, refresh, more, retry: () => retry() }
}

export type PagedList<Row> = ReturnType<typeof usePagedList<Row>>

interface Answer<Row> {
  rows: Row[]
  total?: number
  pages?: number
}

function read<Row>({ data }: ListReply<Row>): Answer<Row> {
  if (Array.isArray(data)) return { rows: rowsThere(data) }
  const { rows, records, total, pages } = data ?? {}
  const count = total ?? (typeof records === 'number' ? records : undefined)
  return {
    rows: rowsThere(Array.isArray(records) ? records : rows),
    total: count === undefined ? undefined : Number(count),
    pages: pages ?? undefined,
  }
}

/** Pages may dig their rows out of a reply: a null among them is no row, and another value no list. */
const rowsThere = <Row>(rows: Row[] | null | undefined) =>
  Array.isArray(rows) ? rows.filter((row) => row !== null) : []
