import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { request } from '@/api/client/request'
import type { MapExtent } from '@/api/place/mapMarkCalls'
import { useMarkers } from './useMarkers'

vi.mock(import('@/api/client/request'), async (original) => ({
  ...(await original()),
  request: vi.fn(),
}))

const reply = (...ids: string[]) => ({
  code: 200,
  msg: '',
  data: { rows: ids.map((id) => ({ id, xz: id })), total: 45 },
})
const view = (west: number): MapExtent => [
  [west, 29],
  [west + 1, 28],
]
const lastRequest = () => vi.mocked(request).mock.lastCall

beforeEach(() => setActivePinia(createPinia()))

test('the first markers are near the device, later ones in the visible map area', async () => {
  vi.mocked(request).mockResolvedValue(reply('7', '8'))
  const markers = useMarkers(() => ({ xz: '7', sort: 'orderLx' }))
  await markers.load(view(112), '')
  expect(lastRequest()?.[0]).toContain('nearbyBusinessMapIcon')
  expect(markers).toMatchObject({ rows: [{ id: '7' }], total: 1 })

  await markers.load()
  expect(lastRequest()?.[1]).toEqual({
    pageSize: 20,
    range: view(112),
    city: '中国',
    xz: '7',
    sort: 'orderLx',
  })
  await markers.load(view(113), '岚浦市')
  expect(lastRequest()?.[1]).toMatchObject({ range: view(113), city: '岚浦市' })
})

test('ignores a late response for an older map area, and reports a failed request', async () => {
  let resolveLateRequest: (older: unknown) => void = () => undefined
  vi.mocked(request)
    .mockReturnValueOnce(new Promise((resolve) => (resolveLateRequest = resolve)))
    .mockResolvedValueOnce(reply('new'))
    .mockRejectedValueOnce(new Error('offline'))
  const markers = useMarkers(() => ({ xz: '', sort: '' }))
  const older = markers.load(view(112), '')
  await markers.load(view(113), '')
  resolveLateRequest(reply('old'))
  await older
  expect(markers.rows).toMatchObject([{ id: 'new' }])

  await markers.load(view(114), '')
  expect(markers).toMatchObject({ failed: true, rows: [{ id: 'new' }] })
})
