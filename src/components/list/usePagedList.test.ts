import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope, ref } from 'vue'
import { currentToast } from '@/app/messages'
import { pageKey } from '@/app/pageHooks'
import type { PageContext } from '@/app/pageStack'
import { countChange, trackWrite } from '@/app/savedChanges'
import { type PagedListOptions, usePagedList } from './usePagedList'
import { useSearch } from './useSearch'

beforeEach(() => void setActivePinia(createPinia()))

interface Row {
  id: number
}

const rows = (first: number, count: number) =>
  Array.from({ length: count }, (_, n) => ({ id: first + n }))
const reply = (data: object) => ({ code: 200, data })

/** Creates a list inside a component, as pages do. */
function mountList(
  call: (page: Record<string, number>, words: string) => Promise<object>,
  options: PagedListOptions<Row> = {},
) {
  const page = { onShow: new Set<() => unknown>() } as PageContext
  let list!: ReturnType<typeof usePagedList<Row>>
  mount(
    {
      setup() {
        list = usePagedList<Row>(call as Parameters<typeof usePagedList<Row>>[0], options)
        return () => null
      },
    },
    { global: { provide: { [pageKey as symbol]: page } } },
  )
  return { ...list, returnToPage: () => page.onShow.forEach((hook) => hook()) }
}

const flushTasks = () => vi.waitFor(() => new Promise((resolve) => setTimeout(resolve)))

test('a retry requests the failed page again, not the next one', async () => {
  const call = vi
    .fn()
    .mockResolvedValueOnce(reply({ rows: rows(0, 10), total: 15 }))
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValueOnce(reply({ rows: rows(10, 5), total: 15 }))
  const list = mountList(call)
  await flushTasks()
  expect(list.state.value).toBe('more')
  await list.loadMore()
  expect(list.state.value).toBe('failed')
  await list.retry()
  expect([list.state.value, list.rows.value.length]).toEqual(['end', 15])
  expect(call.mock.calls.map(([page]) => (page as { pageNum: number }).pageNum)).toEqual([1, 2, 2])
})

test('ignores the response to an outdated request', async () => {
  let respondToFirstRequest: (value: object) => void = () => undefined
  const call = vi
    .fn()
    .mockReturnValueOnce(new Promise((resolve) => (respondToFirstRequest = resolve)))
    .mockResolvedValueOnce(reply({ rows: rows(100, 1), total: 1 }))
  const list = mountList(call)
  await list.reload()
  respondToFirstRequest(reply({ rows: rows(0, 1), total: 1 }))
  await flushTasks()
  expect(list.rows.value).toEqual([{ id: 100 }])
})

test('a changed dependency clears the list immediately; if the reload fails, a retry loads page 1', async () => {
  const tab = ref('a')
  const call = vi.fn(async ({ pageNum = 1 }) => reply({ rows: rows(pageNum * 10, 10), total: 30 }))
  const list = mountList(call, { dependencies: () => tab.value })
  await flushTasks()
  await list.loadMore()
  call.mockRejectedValueOnce(new Error('offline'))
  tab.value = 'b'
  await flushTasks()
  expect([list.state.value, list.rows.value.length]).toEqual(['failed', 0])
  await list.retry()
  expect(list.rows.value.map(({ id }) => id)).toEqual(rows(10, 10).map(({ id }) => id))
})

test('does not reload if a dependency returns a new object with the same values', async () => {
  const user = ref({ id: '' })
  const call = vi.fn(async () => {
    // A login error resets the user's data.
    user.value = { id: '' }
    return { code: 401 }
  })
  mountList(call, { dependencies: () => ({ userId: user.value.id }) })
  await flushTasks()
  expect(call).toHaveBeenCalledOnce()
})

test('returning to the page doesn’t repeat a running reload, unless something was saved since it began', async () => {
  const call = vi.fn().mockResolvedValue(reply({ rows: rows(0, 1), total: 1 }))
  const list = mountList(call)
  await flushTasks()
  for (const expectedCount of [2, 4]) {
    countChange()
    list.returnToPage()
    if (expectedCount === 4) countChange()
    list.returnToPage()
    await flushTasks()
    expect(call).toHaveBeenCalledTimes(expectedCount)
  }
})

test('`isFiltered` is true while a search text or a filter other than "全部" is set', async () => {
  const filter = ref({ state: '全部', kinds: [] as string[] })
  const search = effectScope().run(() => useSearch())!
  const call = vi.fn(async () => reply({ rows: [], total: 0 }))
  const list = mountList(call, { userFilters: () => filter.value, search })
  await flushTasks()
  const filteredStates = [list.isFiltered.value]
  for (const change of [
    () => (filter.value = { state: '', kinds: ['茶'] }),
    () => (filter.value = { state: '全部', kinds: [] }),
    () => (search.onInput('茶'), search.run()),
  ]) {
    change()
    await flushTasks()
    filteredStates.push(list.isFiltered.value)
  }
  expect(filteredStates).toEqual([false, true, false, true])
  expect(call).toHaveBeenCalledTimes(4)
})

test('after a save on another page, reloads all loaded pages; a row that has moved to the next page appears only once', async () => {
  let firstId = 0
  const call = vi.fn(async ({ pageNum = 1 }) =>
    reply({ rows: rows(firstId + (pageNum - 1) * 10, 10), total: 30 }),
  )
  const list = mountList(call)
  await flushTasks()
  firstId = -1
  await list.loadMore()
  expect(list.rows.value).toHaveLength(19)
  list.returnToPage()
  expect(call).toHaveBeenCalledTimes(2)

  countChange()
  call.mockRejectedValueOnce(new Error('offline'))
  list.returnToPage()
  await flushTasks()
  expect(list.rows.value).toHaveLength(19)
  list.returnToPage()
  await flushTasks()
  expect(list.rows.value).toEqual(rows(-1, 20))
  list.returnToPage()
  expect(call).toHaveBeenCalledTimes(6)
})

test('waits for a running save before it opens a row, whose form would undo the save', async () => {
  const call = vi.fn().mockResolvedValueOnce(reply({ rows: [{ id: 1, price: 'old' }] }))
  const list = mountList(call)
  await flushTasks()
  let finishSave = () => {}
  void trackWrite(new Promise<void>((resolve) => (finishSave = resolve)), ['1'], true)
  const open = vi.fn()
  const opening = list.openCurrentRow(list.rows.value[0]!, open)
  await flushTasks()
  expect(call).toHaveBeenCalledTimes(1)
  call.mockResolvedValue(reply({ rows: [{ id: 1, price: 'new' }] }))
  finishSave()
  await opening
  expect(open).toHaveBeenCalledExactlyOnceWith({ id: 1, price: 'new' })
})

test('opens a saved row only after the list has reloaded; opens other rows immediately', async () => {
  const call = vi.fn().mockResolvedValue(reply({ rows: [{ id: 1, price: 'old' }, { id: 2 }] }))
  const list = mountList(call)
  await flushTasks()
  const [row, otherRow] = list.rows.value
  countChange(['1'])
  const open = vi.fn()
  await list.openCurrentRow(otherRow!, open)
  expect(open).toHaveBeenLastCalledWith(otherRow)
  expect(call).toHaveBeenCalledTimes(1)

  call.mockRejectedValueOnce(new Error('offline'))
  await list.openCurrentRow(row!, open)
  expect(open).toHaveBeenCalledTimes(1)
  expect(currentToast.value?.text).toBe('网络开小差啦，请重试')

  call.mockResolvedValue(reply({ rows: [{ id: 1, price: 'new' }] }))
  await list.openCurrentRow(row!, open)
  expect(open).toHaveBeenLastCalledWith({ id: 1, price: 'new' })

  // Waits for the reload that the return to the page has started.
  call.mockClear()
  countChange(['1'])
  list.returnToPage()
  await list.openCurrentRow(row!, open)
  expect(open).toHaveBeenCalledTimes(3)
  expect(call).toHaveBeenCalledTimes(1)
})

test('the user can load further pages while the list reloads by itself', async () => {
  let firstId = 0
  const getPage = async ({ pageNum = 1 }) =>
    reply({ rows: rows(firstId + (pageNum - 1) * 10, 10), total: 30 })
  const call = vi.fn(getPage)
  const list = mountList(call)
  await flushTasks()
  firstId = -1
  countChange()
  let finishReload = () => {}
  const reloadEnd = new Promise<void>((resolve) => (finishReload = resolve))
  call.mockImplementationOnce((page) => reloadEnd.then(() => getPage(page)))
  list.returnToPage()
  await list.loadMore()
  expect(list.rows.value).toEqual([...rows(0, 10), ...rows(10, 9)])
  finishReload()
  await flushTasks()
  expect(list.rows.value).toEqual(rows(-1, 20))
  await list.loadMore()
  expect([list.rows.value, list.state.value]).toEqual([rows(-1, 30), 'end'])
})

test('reloads a long list four pages at a time, and keeps the loaded rows if a page fails', async () => {
  let runningCount = 0
  let maxRunningCount = 0
  let failingPage = 0
  const prices: Record<number, string> = {}
  const call = vi.fn(async ({ pageNum = 1 }) => {
    maxRunningCount = Math.max(maxRunningCount, ++runningCount)
    await new Promise((resolve) => setTimeout(resolve))
    runningCount--
    if (pageNum === failingPage) throw new Error('offline')
    const page = rows((pageNum - 1) * 10, 10).map(({ id }) => ({ id, price: prices[id] }))
    return reply({ rows: page, total: 70 })
  })
  const list = mountList(call)
  await vi.waitUntil(() => list.state.value === 'more')
  for (let page = 2; page <= 7; page++) await list.loadMore()
  expect([maxRunningCount, list.state.value]).toEqual([1, 'end'])

  failingPage = 3
  Object.assign(prices, { 5: 'new', 25: 'new' })
  await list.refresh()
  expect([list.state.value, list.rows.value.length]).toEqual(['failed', 70])
  expect([list.rows.value[5], list.rows.value[25]]).toMatchObject([{ price: 'new' }, { id: 25 }])
  expect(maxRunningCount).toBe(4)

  failingPage = 0
  await list.retry()
  expect([list.state.value, list.rows.value.length]).toEqual(['end', 70])
  expect(list.rows.value[25]).toEqual({ id: 25, price: 'new' })
})

test('typing starts no search: later pages and automatic reloads keep the text of the latest search', async () => {
  const search = effectScope().run(() => useSearch())!
  const call = vi.fn((_: Record<string, number>, _words: string) =>
    Promise.resolve(reply({ rows: rows(call.mock.calls.length * 10, 10), total: 99 })),
  )
  const list = mountList(call, { search })
  await flushTasks()
  search.onInput(' 采茶 ')
  await flushTasks()
  expect(call).toHaveBeenCalledTimes(1)
  await list.loadMore()
  await list.refresh()
  search.run()
  await flushTasks()
  search.onInput('')
  await list.loadMore()
  await list.refresh()
  await list.reload()
  expect(call.mock.calls.map(([{ pageNum }, words]) => `${pageNum}${words}`)).toEqual([
    '1',
    '2',
    '1',
    '2',
    '1采茶',
    '2采茶',
    '1采茶',
    '2采茶',
    '1',
  ])
})

test.each<[string, PagedListOptions<Row>, object, string]>([
  ['a plain array', {}, rows(0, 3), 'end'],
  [
    '`records` as the number of rows',
    { pageKey: 'page' },
    { rows: rows(0, 10), records: 12 },
    'more',
  ],
  ['`records` as the rows', {}, { records: rows(0, 10), total: '10' }, 'end'],
  [
    'a page that isn’t full, with "shortPage"',
    { endCondition: 'shortPage' },
    { rows: rows(0, 9), total: 99 },
    'end',
  ],
  [
    'the first of two pages, with "pages"',
    { endCondition: 'pages' },
    { rows: rows(0, 10), pages: 2 },
    'more',
  ],
  [
    'a full last page, with "pastTotal"',
    { pageSize: 7, endCondition: 'pastTotal' },
    { records: rows(0, 7), total: 7 },
    'more',
  ],
  ['no rows, but a total above 0', {}, { rows: [], total: 4 }, 'end'],
])(
  'decides whether to offer another page after a response with %s',
  async (_, options, data, state) => {
    const list = mountList(() => Promise.resolve(reply(data)), options)
    await flushTasks()
    expect(list.state.value).toBe(state)
  },
)

test.each<[string, PagedListOptions<Row>, object, number]>([
  ['null instead of a list', {}, { rows: null, total: 0 }, 0],
  ['a null row', {}, { rows: [null, { id: 1 }], total: 1 }, 1],
  ['rows without an id', {}, { rows: [{}, { id: null }, { id: '' }, { id: '' }] }, 4],
  ['rows for which `rowKey` returns nothing', { rowKey: () => undefined }, rows(0, 3), 3],
])('shows each existing row of a response with %s', async (_, options, data, rowCount) => {
  const list = mountList(() => Promise.resolve(reply(data)), options)
  await flushTasks()
  expect(list.state.value).toBe('end')
  expect(list.rows.value).toHaveLength(rowCount)
  expect(new Set(list.rows.value.map(list.keyOf)).size).toBe(rowCount)
})

test.each([
  [500, 'failed'],
  [401, 'login'],
])('a response with code %i sets the state "%s"', async (code, state) => {
  const list = mountList(() => Promise.resolve({ code }))
  await flushTasks()
  expect(list.state.value).toBe(state)
})
