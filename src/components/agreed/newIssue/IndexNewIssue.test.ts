import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { request } from '@/api/client/request'
import { useCacheStore } from '@/store/useCacheStore'
import { useUserStore } from '@/store/useUserStore'
import IndexNewIssue from './IndexNewIssue.vue'

vi.mock('@/api/client/request', async (original) => ({
  ...(await original<object>()),
  request: vi.fn(),
}))

const snapshot = (id: string, collectNum = 3) => ({ id, name: id, collectNum })
const reply = (...rows: object[]) => ({ code: 200, msg: '', data: { rows, total: rows.length } })

beforeEach(() => {
  setActivePinia(createPinia())
  vi.mocked(request).mockResolvedValue(reply())
})

test('cards show the favourite counts that detail pages change', async () => {
  vi.mocked(request).mockResolvedValueOnce(reply(snapshot('a'), snapshot('b', 1200)))
  const block = mount(IndexNewIssue)
  await flushPromises()
  expect(block.text()).toMatch(/a3 ?人收藏.*b1200 ?人收藏/)

  useCacheStore().INCREASE_LIKE('a')
  useCacheStore().INCREASE_LIKE('b')
  await flushPromises()
  expect(block.text()).toMatch(/a4 ?人收藏.*b1200\+ ?人收藏/)
})

test('a late response to an older request adds no rows to a reloaded list', async () => {
  let late: (older: unknown) => void = () => undefined
  vi.mocked(request)
    .mockReturnValueOnce(new Promise((resolve) => (late = resolve)))
    .mockResolvedValueOnce(reply(snapshot('new')))
  const block = mount(IndexNewIssue)
  await (block.vm as unknown as { refresh: () => Promise<unknown> }).refresh()
  late(reply(snapshot('old')))
  await flushPromises()
  expect(useCacheStore().clap).toEqual([snapshot('new')])
})

test('a tab with cached rows still loads new ones', async () => {
  useCacheStore().SET_PRODUCT_LIST([{ id: '1', productName: '旧茶' }])
  const block = mount(IndexNewIssue)
  await flushPromises()
  vi.mocked(request).mockResolvedValueOnce(reply({ productName: '新茶' }))
  await block.findAll('[role=tab]')[3]?.trigger('click')
  await flushPromises()
  expect(block.text()).toContain('新茶')
})

test('hides the bidding tab when the server offers no biddings', async () => {
  const block = mount(IndexNewIssue)
  const tabs = () => block.findAll('[role=tab]').map((tab) => tab.text())
  expect(tabs()).toHaveLength(5)
  useUserStore().SET_HAS_BIDDING(false)
  await flushPromises()
  expect(tabs()).toEqual(['随手拍', '经营主体', '农产品', '生产供需'])
})
