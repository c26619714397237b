import { computed, onMounted, type Ref, ref, shallowRef, watch } from 'vue'
import { lookUp } from '@/api/client/call'
import type { ApiReply } from '@/api/client/request'
import { type AppEvents, onEvent } from '@/app/events'
import { onNetworkBack } from '@/app/onNetworkBack'
import { onPageShow } from '@/app/pageHooks'
import type { Search } from './useSearch'

/** What lists answer with: the rows under one of these names, and how many there are in all. */
interface ListData<Row> {
  rows?: Row[] | null
  /** In places the rows, in places their count. */
  records?: Row[] | number | string | null
  total?: number | string | null
  pages?: number | null
}

export type ListReply<Row> = Pick<ApiReply, 'code'> & { data?: ListData<Row> | Row[] | null }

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
  /**
   * What the user chooses to see less, empty or "全部" while all is shown: an empty list then says that other rows
   * may be there. A change empties the list and asks anew.
   */
  narrowedBy?: () => unknown
  /** What else the call depends on, such as a tab without which there is no list, a village, an order. */
  filters?: () => unknown
  /** The call gets its words; the later pages belong to those of the first one. */
  search?: Search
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

/** Pages asked for side by side: all at once would keep a weak network from answering any. */
const sideBySide = 4

type ListState = 'first' | 'more' | 'loading' | 'end' | 'failed' | 'login'

/**
 * A list that loads page by page. One request at a time; an answer to an older question is dropped,
 * and the page number moves on only after a success, so that a failed page is asked for again.
 */
export function usePagedList<Row>(
  call: (page: Record<string, number>, words: string) => Promise<ListReply<Row>>,
  options: PagedListOptions<Row> = {},
) {
  const { pageKey = 'pageNum', size = 10, endsBy = 'total', starts = true } = options
  /** What tells a row from the others; some come without. */
  const markOf = (row: Row) => {
    const mark = options.mergeBy ? options.mergeBy(row) : (row as { id?: Mark }).id
    return mark === null || mark === '' ? undefined : mark
  }
  const identityOf = (row: Row) => markOf(row) ?? row
  /** A list that grew on the server meanwhile sends the last rows of one page again with the next. */
  const withoutDoubles = (found: Row[]) => [
    ...new Map(found.map((row) => [identityOf(row), row])).values(),
  ]
  const keyOf = (row: Row, index: number) => String(markOf(row) ?? `#${index}`)

  const narrowing = computed(() => JSON.stringify(options.narrowedBy?.()))

  const rows = options.rows ?? (shallowRef([]) as Ref<Row[]>)
  const state = ref<ListState>('first')
  const total = ref(0)
  /** What the rows were searched by. */
  const words = ref('')
  let page = 0
  let question = 0
  let retry = reload

  const ask = async (number: number, sought: string) =>
    (await lookUp(() => call({ [pageKey]: number, pageSize: size }, sought)).catch(
      () => undefined,
    )) ?? { code: 0 }

  async function load(first: number, last = first) {
    if (options.enabled?.() === false) return
    const asked = ++question
    retry = () => load(first, last)
    state.value = rows.value.length ? 'loading' : 'first'
    const sought = first === 1 ? (options.search?.words.value ?? '') : words.value

    const replies: ListReply<Row>[] = []
    for (let next = first; next <= last; next += sideBySide) {
      const some = Array.from({ length: Math.min(sideBySide, last + 1 - next) }, (_, n) => next + n)
      replies.push(...(await Promise.all(some.map((number) => ask(number, sought)))))
      if (asked !== question) return
      if (replies.some(({ code }) => code !== 200)) break
    }
    const broken = replies.findIndex(({ code }) => code !== 200)
    const answers = replies.slice(0, broken < 0 ? undefined : broken).map(readPage)
    const found = answers.flatMap((answer) => answer.rows)

    if (broken >= 0) {
      // The pages before the failure are new; all else stays as it was.
      const fresh = new Set(found.map(identityOf))
      if (found.length)
        rows.value = [...found, ...rows.value.filter((row) => !fresh.has(identityOf(row)))]
      state.value = replies[broken]!.code === 401 ? 'login' : 'failed'
      return
    }
    const answer = answers.at(-1)!
    page = last
    words.value = sought
    rows.value = withoutDoubles([...(first === 1 ? [] : rows.value), ...found])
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
  /** Loads again what is held, and leaves the user where he is; other words make another list. */
  const refresh = () =>
    load(1, (options.search?.words.value ?? '') === words.value ? Math.max(1, page) : 1)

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
  if (options.filters || options.narrowedBy || options.enabled || options.search)
    watch(
      [
        () => options.filters?.(),
        narrowing,
        () => options.enabled?.(),
        () => options.search?.searches.value,
      ],
      () => {
        rows.value = []
        void reload()
      },
    )

  const isEmpty = computed(() => state.value === 'end' && !rows.value.length)
  /** What is searched or filtered may be empty though there are other rows. */
  const isPart = computed(() => !!words.value || holdsValue(options.narrowedBy?.()))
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

const holdsValue = (filter: unknown): boolean =>
  typeof filter === 'object' && filter
    ? Object.values(filter).some(holdsValue)
    : !!filter && filter !== '全部'

interface Answer<Row> {
  rows: Row[]
  total?: number
  pages?: number
}

export function readPage<Row>({ data }: ListReply<Row>): Answer<Row> {
  if (Array.isArray(data)) return { rows: rowsThere(data) }
  const { rows, records, total, pages } = data ?? {}
  // Where `records` is a count, `total` may be another one.
  const count = Array.isArray(records) ? total : (records ?? total)
  return {
    rows: rowsThere(Array.isArray(records) && records.length ? records : rows),
    total: count === undefined || count === null ? undefined : Number(count),
    pages: pages ?? undefined,
  }
}

/** Pages may dig their rows out of a reply: a null among them is no row, and another value no list. */
const rowsThere = <Row>(rows: Row[] | null | undefined) =>
  Array.isArray(rows) ? rows.filter((row) => row !== null) : []
