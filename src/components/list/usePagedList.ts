import { computed, onMounted, type Ref, ref, shallowRef, watch } from 'vue'
import { readWithRetry } from '@/api/client/call'
import type { ApiReply } from '@/api/client/request'
import { type AppEvents, onEvent } from '@/app/events'
import { onNetworkBack } from '@/app/onNetworkBack'
import { onPageShow } from '@/app/pageHooks'
import type { Search } from './useSearch'

/** Data of a list response: the rows under one of these names, and their total. */
interface ListData<Row> {
  rows?: Row[] | null
  /** The rows or their total, depending on the endpoint. */
  records?: Row[] | number | string | null
  total?: number | string | null
  pages?: number | null
}

export type ListReply<Row> = Pick<ApiReply, 'code'> & { data?: ListData<Row> | Row[] | null }

type RowId = string | number | null | undefined

export interface PagedListOptions<Row> {
  /** Name of the page number parameter. */
  pageKey?: 'pageNum' | 'page'
  size?: number
  /**
   * When the list ends: once all rows are loaded ("total"), after a page that isn't full ("shortPage") or after the
   * last page ("pages"). "pastTotal" requests one more page after a full last one, as other users may have added rows
   * meanwhile.
   */
  endCondition?: 'total' | 'shortPage' | 'pages' | 'pastTotal'
  /**
   * The user's filters; empty or "全部" means all rows. With a filter set, an empty list suggests changing it. A change
   * empties the list and loads it again.
   */
  userFilters?: () => unknown
  /** Other values that the call depends on, such as a tab, a village or a sort order. They don't count as a filter. */
  dependencies?: () => unknown
  /** Search text passed to the call. Later pages keep the text used for the first one. */
  search?: Search
  /** Rows that live outside the page, in the store. */
  rows?: Ref<Row[]>
  /**
   * Returns the value that identifies a row, by default its `id`. A row that is already loaded is replaced, not shown
   * twice.
   */
  rowKey?: (row: Row) => RowId
  /** While it returns false, nothing is requested, for example because the user is logged out. */
  enabled?: () => boolean
  /** False: the page makes the first call itself. */
  loadOnMount?: boolean
  /** Both reload all loaded pages and keep the scroll position. */
  reloadOnShow?: boolean
  reloadOn?: (keyof AppEvents)[]
}

/**
 * Number of pages requested in parallel. On a weak network, requesting all at once would leave every request
 * unanswered.
 */
const maxParallelPages = 4

type ListState = 'first' | 'more' | 'loading' | 'end' | 'failed' | 'login'

/**
 * A list that loads page by page. The response to an outdated request is dropped. The page number increases only after
 * a success, so a failed page is requested again.
 */
export function usePagedList<Row>(
  call: (page: Record<string, number>, words: string) => Promise<ListReply<Row>>,
  options: PagedListOptions<Row> = {},
) {
  const { pageKey = 'pageNum', size = 10, endCondition = 'total', loadOnMount = true } = options
  /** Returns the value that identifies a row; undefined if it has none. */
  const getRowId = (row: Row) => {
    const rowId = options.rowKey ? options.rowKey(row) : (row as { id?: RowId }).id
    return rowId === null || rowId === '' ? undefined : rowId
  }
  const identityOf = (row: Row) => getRowId(row) ?? row
  /**
   * Removes duplicates: if the list has grown on the server, the next page repeats the last rows of the previous one.
   */
  const removeDuplicates = (found: Row[]) => [
    ...new Map(found.map((row) => [identityOf(row), row])).values(),
  ]
  const keyOf = (row: Row, index: number) => String(getRowId(row) ?? `#${index}`)

  const filterKey = computed(() => JSON.stringify(options.userFilters?.()))

  const rows = options.rows ?? (shallowRef([]) as Ref<Row[]>)
  const state = ref<ListState>('first')
  const total = ref(0)
  /** Search text of the loaded rows. */
  const words = ref('')
  let page = 0
  let lastRequestId = 0
  let retry = reload

  const requestPage = async (number: number, searchWords: string) =>
    (await readWithRetry(() => call({ [pageKey]: number, pageSize: size }, searchWords)).catch(
      () => undefined,
    )) ?? { code: 0 }

  async function load(first: number, last = first) {
    if (options.enabled?.() === false) return
    const requestId = ++lastRequestId
    retry = () => load(first, last)
    state.value = rows.value.length ? 'loading' : 'first'
    const searchText = first === 1 ? (options.search?.keyword.value ?? '') : words.value

    const replies: ListReply<Row>[] = []
    for (let next = first; next <= last; next += maxParallelPages) {
      const pageNumbers = Array.from(
        { length: Math.min(maxParallelPages, last + 1 - next) },
        (_, n) => next + n,
      )
      replies.push(
        ...(await Promise.all(pageNumbers.map((number) => requestPage(number, searchText)))),
      )
      if (requestId !== lastRequestId) return
      if (replies.some(({ code }) => code !== 200)) break
    }
    const failedIndex = replies.findIndex(({ code }) => code !== 200)
    const answers = replies.slice(0, failedIndex < 0 ? undefined : failedIndex).map(readPage)
    const loadedRows = answers.flatMap((answer) => answer.rows)

    if (failedIndex >= 0) {
      // Updates the pages before the failed one; all other rows stay as they were.
      const loadedIds = new Set(loadedRows.map(identityOf))
      if (loadedRows.length)
        rows.value = [...loadedRows, ...rows.value.filter((row) => !loadedIds.has(identityOf(row)))]
      state.value = replies[failedIndex]!.code === 401 ? 'login' : 'failed'
      return
    }
    const answer = answers.at(-1)!
    page = last
    words.value = searchText
    rows.value = removeDuplicates([...(first === 1 ? [] : rows.value), ...loadedRows])
    total.value = answer.total ?? rows.value.length
    const isLastPage = {
      total: answer.total === undefined || rows.value.length >= answer.total,
      shortPage: answer.rows.length < size,
      pages: last >= (answer.pages ?? 1),
      pastTotal: last * size > (answer.total ?? 0),
    }[endCondition]
    // An empty page always ends the list: a wrong total would cause endless requests.
    state.value = isLastPage || !answer.rows.length ? 'end' : 'more'
  }

  function reload() {
    return load(1)
  }
  const more = async () => {
    if (state.value === 'more') await load(page + 1)
  }
  /** Reloads all loaded pages and keeps the scroll position. With a new search text, it loads only the first page. */
  const refresh = () =>
    load(1, (options.search?.keyword.value ?? '') === words.value ? Math.max(1, page) : 1)

  if (options.reloadOnShow) onPageShow(refresh)
  else {
    if (loadOnMount) onMounted(reload)
    // Retries automatically when the user returns, for example from the login page.
    onPageShow(() => {
      if (['failed', 'login'].includes(state.value)) void retry()
    })
  }
  onNetworkBack(() => state.value === 'failed' && retry())
  for (const name of options.reloadOn ?? []) onEvent(name, refresh)
  if (options.dependencies || options.userFilters || options.enabled || options.search)
    watch(
      [
        () => options.dependencies?.(),
        filterKey,
        () => options.enabled?.(),
        () => options.search?.searches.value,
      ],
      () => {
        rows.value = []
        void reload()
      },
    )

  const isEmpty = computed(() => state.value === 'end' && !rows.value.length)
  /** Whether a search or filter is set, so that other rows may exist. */
  const isPart = computed(() => !!words.value || hasValue(options.userFilters?.()))
  return {
    rows,
    state,
    total,
    words,
    isEmpty,
    isPart,
    keyOf,
    reload,
    refresh,
    more,
    retry: () => retry(),
  }
}

export type PagedList<Row> = ReturnType<typeof usePagedList<Row>>

const hasValue = (filter: unknown): boolean =>
  typeof filter === 'object' && filter
    ? Object.values(filter).some(hasValue)
    : !!filter && filter !== '全部'

interface PageData<Row> {
  rows: Row[]
  total?: number
  pages?: number
}

export function readPage<Row>({ data }: ListReply<Row>): PageData<Row> {
  if (Array.isArray(data)) return { rows: removeNullRows(data) }
  const { rows, records, total, pages } = data ?? {}
  // If `records` is a count, `total` may count something else.
  const count = Array.isArray(records) ? total : (records ?? total)
  return {
    rows: removeNullRows(Array.isArray(records) && records.length ? records : rows),
    total: count === undefined || count === null ? undefined : Number(count),
    pages: pages ?? undefined,
  }
}

/**
 * Removes null rows. Anything but an array counts as an empty list, as pages may take the rows from any part of a
 * response.
 */
const removeNullRows = <Row>(rows: Row[] | null | undefined) =>
  Array.isArray(rows) ? rows.filter((row) => row !== null) : []
