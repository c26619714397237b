/*
 * Mounts the block of latest releases with a mocked `request` and a fresh Pinia, and checks how
 * its cards, rows and tabs follow the replies and the stores. By default a request gets an empty
 * list. A test queues its own replies with the `Once` variants, which are used up in call order,
 * so each must be queued before the action that sends its request.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { request } from '@/api/client/request'
import { useCacheStore } from '@/store/useCacheStore'
import { useUserStore } from '@/store/useUserStore'
import IndexNewIssue from './IndexNewIssue.vue'

// Spreads the real module first, so that only `request` is replaced and the other exports keep
// working.
vi.mock('@/api/client/request', async (original) => ({
  ...(await original<object>()),
  request: vi.fn(),
}))

const createSnapshot = (id: string, collectNum = 3) => ({ id, name: id, collectNum })
const createReply = (...rows: object[]) => ({
  code: 200,
  msg: '',
  data: { rows, total: rows.length },
})

beforeEach(() => {
  setActivePinia(createPinia())
  vi.mocked(request).mockResolvedValue(createReply())
})

test('cards show the favourite counts from the store, which detail pages update', async () => {
  vi.mocked(request).mockResolvedValueOnce(
    createReply(createSnapshot('a'), createSnapshot('b', 1200)),
  )
  const block = mount(IndexNewIssue)
  await flushPromises()
  expect(block.text()).toMatch(/a3 ?人收藏.*b1200 ?人收藏/)

  // Changes only the store, without a new request: 3 becomes 4, while the count that started at
  // 1200 now appears as `1200+`.
  useCacheStore().INCREASE_LIKE('a')
  useCacheStore().INCREASE_LIKE('b')
  await flushPromises()
  expect(block.text()).toMatch(/a4 ?人收藏.*b1200\+ ?人收藏/)
})

test('a late response to an older request adds no rows to a reloaded list', async () => {
  // The empty function only satisfies the type checker. The Promise constructor runs its callback
  // at once and stores the real resolver here.
  let resolveFirst: (older: unknown) => void = () => undefined
  vi.mocked(request)
    .mockReturnValueOnce(new Promise((resolve) => (resolveFirst = resolve)))
    .mockResolvedValueOnce(createReply(createSnapshot('new')))
  const block = mount(IndexNewIssue)
  // The request from mounting is still pending, so the reply with `new` arrives before the one
  // with `old`.
  await (block.vm as unknown as { refresh: () => Promise<unknown> }).refresh()
  resolveFirst(createReply(createSnapshot('old')))
  await flushPromises()
  expect(useCacheStore().clap).toEqual([createSnapshot('new')])
})

test('a tab with cached rows still loads new ones', async () => {
  useCacheStore().SET_PRODUCT_LIST([{ id: '1', productName: '旧茶' }])
  const block = mount(IndexNewIssue)
  // Lets the requests from mounting use the empty default, so that the reply queued next goes to
  // the tab's own request.
  await flushPromises()
  vi.mocked(request).mockResolvedValueOnce(createReply({ productName: '新茶' }))
  await block.findAll('[role=tab]')[3]?.trigger('click')
  await flushPromises()
  expect(block.text()).toContain('新茶')
})

test('hides the bidding tab when the server offers no biddings', async () => {
  const block = mount(IndexNewIssue)
  const getTabNames = () => block.findAll('[role=tab]').map((tab) => tab.text())
  expect(getTabNames()).toHaveLength(5)
  useUserStore().SET_HAS_BIDDING(false)
  await flushPromises()
  expect(getTabNames()).toEqual(['随手拍', '经营主体', '农产品', '生产供需'])
})
