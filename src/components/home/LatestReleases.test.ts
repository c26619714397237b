import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { selectByNextLevel, type Snapshot } from '@/api/clap'
import { useCacheStore } from '@/store/cache'
import { useUserStore } from '@/store/user'
import LatestReleases from './LatestReleases.vue'

vi.mock('@/api/clap', () => ({ selectByNextLevel: vi.fn() }))

const snapshot = (id: string, collectNum = 3) => ({ id, name: id, collectNum }) as Snapshot
const reply = (...rows: Snapshot[]) => ({ code: 200, msg: '', data: { rows, total: rows.length } })

beforeEach(() => setActivePinia(createPinia()))

const show = () => ({ block: mount(LatestReleases) })

test('cards follow the counts that detail pages change', async () => {
  vi.mocked(selectByNextLevel).mockResolvedValueOnce(reply(snapshot('a'), snapshot('b', 1200)))
  const { block } = show()
  await flushPromises()
  expect(block.text()).toContain('3人收藏')
  expect(block.text()).toContain('1200人收藏')

  useCacheStore().INCREASE_LIKE('a')
  useCacheStore().INCREASE_LIKE('b')
  await flushPromises()
  expect(block.text()).toContain('4人收藏')
  expect(block.text()).toContain('1200+人收藏')
})

test('an older reply adds no rows to a reloaded list', async () => {
  let late: (older: ReturnType<typeof reply>) => void = () => undefined
  vi.mocked(selectByNextLevel)
    .mockReturnValueOnce(new Promise((resolve) => (late = resolve)))
    .mockResolvedValueOnce(reply(snapshot('new')))
  const { block } = show()
  await block.vm.refresh()
  late(reply(snapshot('old')))
  await flushPromises()
  expect(useCacheStore().clap.map(({ id }) => id)).toEqual(['new'])
})

test('a tab goes when the server does not offer its kind', async () => {
  vi.mocked(selectByNextLevel).mockResolvedValue(reply())
  const { block } = show()
  const tabs = () => block.findAll('[role=tab]').map((tab) => tab.text())
  expect(tabs()).toHaveLength(5)
  useUserStore().SET_HAS_BIDDING(false)
  await flushPromises()
  expect(tabs()).toEqual(['随手拍', '经营主体', '农产品', '生产供需'])
})
