import { computed, onMounted, type Ref, ref, shallowRef, watch } from 'vue'
import { readWithRetry } from '@/api/client/call'
import { type ApiReply, requiresLogin } from '@/api/client/request'
import { onPageShow } from '@/app/pageHooks'
import { rememberChanges } from '@/app/savedChanges'
import { useRetry } from '@/app/useRetry'
import { openShownRecord } from '../page/openCurrentRecord'
import type { Search } from './useSearch'

/** Data of a list response. Depending on the endpoint, the rows are in `rows` or in `records`. */
interface ListData<Row> {
  rows?: Row[] | null
  /** The rows, or their total number. */
  records?: Row[] | number | string | null
  total?: number | string | null
  pages?: number | null
}

export type ListReply<Row> = Pick<ApiReply, 'code'> & { data?: ListData<Row> | Row[] | null }

type RowId = string | number | null | undefined

export interface PagedListOptions<Row> {
  /** Name of the request parameter for the page number. */
  pageKey?: 'pageNum' | 'page'
  /** Rows per page; 10 by default. */
  pageSize?: number
  /**
   * When the list ends: once `total` rows are loaded ("total"), after a page that isn't full ("shortPage"), or after
   * the last of the server's `pages` ("pages"). "pastTotal" is like "total", but if the last page is full, it requests
   * one more, because other users may have added rows meanwhile.
   */
  endCondition?: 'total' | 'shortPage' | 'pages' | 'pastTotal'
  /**
   * Returns the values of the user's filters; empty or "全部" means all rows. If a filter is set and no rows match, the
   * empty list suggests changing it. Changing a filter clears and reloads the list.
   */
  userFilters?: () => unknown
  /**
   * Returns other values that the request depends on, such as a tab, a village or a sort order. Changing one clears and
   * reloads the list, but they don't count as a filter.
   */
  dependencies?: () => unknown
  /**
   * State of the list's search field. `call` receives its text. Later pages and automatic reloads keep the text used for
   * the first page, because typing starts no search.
   */
  search?: Search
  /** Ref that holds the rows, if a store keeps them instead of the page. */
  rows?: Ref<Row[]>
  /**
   * Returns the value that identifies a row, by default its `id`. If a later page repeats a row, it replaces the
   * earlier one instead of appearing twice.
   */
  rowKey?: (row: Row) => RowId
  /** While it returns false, the list sends no requests, for example because the user is logged out. */
  enabled?: () => boolean
  /** False if the first load must wait, for example until the page calls `reload` or changes a filter. */
  loadOnMount?: boolean
  /** Reloads the list each time the page is shown, because other users or the server may change its rows. */
  reloadOnShow?: boolean
}

/**
 * Maximum number of pages requested in parallel. On a weak network, requesting all at once could make every request
 * time out.
 */
const maxParallelPages = 4

/** `first`: waiting for the first rows. `more`: the server may have more rows. `login`: the user must log in. */
type ListState = 'first' | 'more' | 'loading' | 'end' | 'failed' | 'login'

/**
 * List that loads page by page. The response to an outdated request is ignored. The page number increases only after a
 * success, so a failed page is requested again. When the user returns to the page after saving something elsewhere, the
 * loaded rows reload, and the scroll position is kept.
 */
export function usePagedList<Row>(
  call: (page: Record<string, number>, searchText: string) => Promise<ListReply<Row>>,
  options: PagedListOptions<Row> = {},
) {
  const { pageKey = 'pageNum', pageSize = 10, endCondition = 'total', loadOnMount = true } = options
  /** Returns the value that identifies a row; undefined if it has none. */
  const getRowId = (row: Row) => {
    const rowId = options.rowKey ? options.rowKey(row) : (row as { id?: RowId }).id
    return rowId === null || rowId === '' ? undefined : rowId
  }
  const identityOf = (row: Row) => getRowId(row) ?? row
  /**
   * Keeps one of each repeated row. If the list has grown on the server, the next page may repeat the last rows of the
   * previous one.
   */
  const removeDuplicates = (loadedRows: Row[]) => [
    ...new Map(loadedRows.map((row) => [identityOf(row), row])).values(),
  ]
  const keyOf = (row: Row, index: number) => String(getRowId(row) ?? `#${index}`)

  const rows = options.rows ?? (shallowRef([]) as Ref<Row[]>)
  const state = ref<ListState>('first')
  const total = ref(0)
  /** Search text of the loaded rows. */
  const searchText = ref('')
  let loadedPageCount = 0
  /** Whether this user may have saved `row` (if omitted, any record) since the rows were loaded. */
  let hasChanged: (row?: Row) => boolean = () => false
  /** Whether to start a new reload if one is needed: none is running, or a save may have outdated it. */
  let isReloadOutdated = () => true
  let latestReload = Promise.resolve()
  /** Number of the latest reload. Responses to older requests are ignored. */
  let lastReloadId = 0
  let retry = reload

  const requestPage = (pageNumber: number, requestedText: string) =>
    readWithRetry(() => call({ [pageKey]: pageNumber, pageSize }, requestedText)).catch(
      (): ListReply<Row> => ({ code: 0 }),
    )

  /** Search text of the latest reload that wasn't automatic; undefined before the first load. */
  let sentText: string | undefined

  function load(firstPage: number, lastPage: number, requestedText: string) {
    const loading = loadPages(firstPage, lastPage, requestedText)
    if (firstPage === 1) latestReload = loading
    return loading
  }

  async function loadPages(firstPage: number, lastPage: number, requestedText: string) {
    if (options.enabled?.() === false) return
    const isReload = firstPage === 1
    const reloadId = isReload ? ++lastReloadId : lastReloadId
    const shownRows = new Set(rows.value)
    /** Whether this only updates the shown rows. Meanwhile, the user can load more. */
    const isUpdate = isReload && lastPage === loadedPageCount && requestedText === searchText.value
    if (!shownRows.size) state.value = 'first'
    else if (!isUpdate) state.value = 'loading'
    else if (state.value !== 'end') state.value = 'more'

    const hasChangedSince = rememberChanges()
    if (isReload) isReloadOutdated = hasChangedSince
    const replies: ListReply<Row>[] = []
    for (let next = firstPage; next <= lastPage; next += maxParallelPages) {
      const pageNumbers = Array.from(
        { length: Math.min(maxParallelPages, lastPage + 1 - next) },
        (_, n) => next + n,
      )
      replies.push(
        ...(await Promise.all(pageNumbers.map((number) => requestPage(number, requestedText)))),
      )
      if (reloadId !== lastReloadId) return
      if (replies.some(({ code }) => code !== 200)) break
    }
    if (isReload) isReloadOutdated = () => true
    const failedReplyIndex = replies.findIndex(({ code }) => code !== 200)
    const loadedPages = replies
      .slice(0, failedReplyIndex < 0 ? undefined : failedReplyIndex)
      .map(readPage)
    const loadedRows = loadedPages.flatMap((page) => page.rows)

    if (failedReplyIndex >= 0) {
      // Updates the rows of the pages before the failed one, and keeps all other rows.
      const loadedIds = new Set(loadedRows.map(identityOf))
      if (loadedRows.length)
        rows.value = [...loadedRows, ...rows.value.filter((row) => !loadedIds.has(identityOf(row)))]
      state.value = requiresLogin(replies[failedReplyIndex]) ? 'login' : 'failed'
      retry = () => load(firstPage, lastPage, requestedText)
      return
    }
    if (isReload) hasChanged = hasChangedSince
    const earlierRows = isReload ? [] : rows.value
    const laterRows = isUpdate ? rows.value.filter((row) => !shownRows.has(row)) : []
    rows.value = removeDuplicates([...earlierRows, ...loadedRows, ...laterRows])
    // The user has loaded more meanwhile, or is waiting for more.
    if (isUpdate && (loadedPageCount > lastPage || state.value === 'loading')) return
    const lastLoadedPage = loadedPages.at(-1)!
    loadedPageCount = lastPage
    searchText.value = requestedText
    total.value = lastLoadedPage.total ?? rows.value.length
    const isLastPage = {
      total: lastLoadedPage.total === undefined || rows.value.length >= lastLoadedPage.total,
      shortPage: lastLoadedPage.rows.length < pageSize,
      pages: lastPage >= (lastLoadedPage.pages ?? 1),
      pastTotal: lastPage * pageSize > (lastLoadedPage.total ?? 0),
    }[endCondition]
    // An empty page always ends the list, because a wrong total would cause endless requests.
    state.value = isLastPage || !lastLoadedPage.rows.length ? 'end' : 'more'
  }

  function reload() {
    sentText = options.search?.keyword.value ?? ''
    return load(1, 1, sentText)
  }
  const loadMore = async () => {
    const nextPage = loadedPageCount + 1
    if (state.value === 'more') await load(nextPage, nextPage, searchText.value)
  }
  /** Reloads all loaded pages. */
  function refresh() {
    if (sentText === undefined) return reload()
    return load(1, sentText === searchText.value ? Math.max(1, loadedPageCount) : 1, sentText)
  }

  /** Opens the form of a row: see `openShownRecord`. */
  function openCurrentRow(row: Row, open: (currentRow: Row) => unknown) {
    const getRow = () => rows.value.find((one) => identityOf(one) === identityOf(row))
    const reloadOnce = () => (isReloadOutdated() ? refresh() : latestReload)
    return openShownRecord(getRow, (shownRow) => hasChanged(shownRow), reloadOnce, open)
  }

  if (loadOnMount && !options.reloadOnShow) onMounted(reload)
  onPageShow(() => (options.reloadOnShow || hasChanged()) && isReloadOutdated() && refresh())
  useRetry(
    () => state.value,
    () => retry(),
  )
  if (options.dependencies || options.userFilters || options.enabled || options.search)
    watch(
      [
        // Compares strings, because the functions may return new objects with the same values. Each login error resets
        // the user's data, so a list that depends on it would reload endlessly.
        () => JSON.stringify([options.dependencies?.(), options.userFilters?.()]),
        () => options.enabled?.(),
        () => options.search?.searchCount.value,
      ],
      () => {
        rows.value = []
        void reload()
      },
    )

  const isEmpty = computed(() => state.value === 'end' && !rows.value.length)
  /** Whether a search or filter is set, so that other rows may exist. */
  const isFiltered = computed(() => !!searchText.value || hasValue(options.userFilters?.()))
  return {
    rows,
    state,
    total,
    searchText,
    isEmpty,
    isFiltered,
    keyOf,
    /** Loads the first page, with the text in the search field. */
    reload,
    refresh,
    loadMore,
    openCurrentRow,
    /** Repeats the request that has failed. */
    retry: () => retry(),
  }
}

export type PagedList<Row> = ReturnType<typeof usePagedList<Row>>

const hasValue = (filter: unknown): boolean =>
  typeof filter === 'object' && filter
    ? Object.values(filter).some(hasValue)
    : !!filter && filter !== '全部'

export function readPage<Row>({ data }: ListReply<Row>) {
  if (Array.isArray(data)) return { rows: removeNullRows(data) }
  const { rows, records, total, pages } = data ?? {}
  // If `records` is a number, it is the number of rows, and `total` may count something else.
  const count = Array.isArray(records) ? total : (records ?? total)
  return {
    rows: removeNullRows(Array.isArray(records) && records.length ? records : rows),
    total: count === undefined || count === null ? undefined : Number(count),
    pages,
  }
}

/**
 * Removes null rows. Returns an empty list for anything but an array, because a page may pass any part of a response as
 * the rows.
 */
const removeNullRows = <Row>(rows: Row[] | null | undefined) =>
  Array.isArray(rows) ? rows.filter((row) => row !== null) : []
