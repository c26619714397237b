import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { getDictionaries, getDictionary } from './dictionary'

vi.mock('@/app/pageStack', () => ({ navigateTo: vi.fn(), topPage: { value: undefined } }))

const mockReply = (data: unknown) =>
  vi
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async () => new Response(JSON.stringify({ code: 200, msg: '', data })))

beforeEach(() => void setActivePinia(createPinia()))

test('simultaneous calls for a dictionary share one request, and a later call sends a new one', async () => {
  const server = mockReply([{ id: '1', dictCode: '1', label: '水稻' }])
  const [firstReply, secondReply] = await Promise.all([
    getDictionary('品种'),
    getDictionary('品种'),
  ])
  firstReply.data.unshift({ id: '', dictCode: '', label: '全部' })
  expect(secondReply.data).toHaveLength(1)
  expect(server).toHaveBeenCalledTimes(1)
  await getDictionary('品种')
  expect(server).toHaveBeenCalledTimes(2)
})

test('returns every requested dictionary, a missing one as an empty list', async () => {
  const server = mockReply({ 品种: [{ id: '1' }] })
  const { data } = await getDictionaries(['品种', '林种', '品种'])
  expect(data).toEqual({ 品种: [{ id: '1' }], 林种: [] })
  expect(decodeURIComponent(server.mock.lastCall?.[0] as string)).toBe(
    '/base/api/sys/dict/lists?dictTypes=["品种","林种"]',
  )
})

test('converts numeric codes to strings and removes children that are null', async () => {
  mockReply([{ dictCode: 1, label: '粮食', children: [{ dictCode: 11, children: null }] }])
  const { data } = await getDictionary('品种')
  expect(data).toEqual([{ dictCode: '1', label: '粮食', children: [{ dictCode: '11' }] }])
})
