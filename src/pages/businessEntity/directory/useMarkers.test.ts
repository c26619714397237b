/*
 * Checks which area each request for markers searches and which replies reach the rows. Only
 * `request` itself is replaced, so the API functions between it and `useMarkers` really run, and
 * the tests can read the address and parameters that they pass on.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { request } from '@/api/client/request'
import type { MapExtent } from '@/api/place/mapMarkCalls'
import { useMarkers } from './useMarkers'

vi.mock(import('@/api/client/request'), async (original) => ({
  ...(await original()),
  request: vi.fn(),
}))

/**
 * Each id also serves as the type `xz`, so a type filter of "7" leaves one row. The total of 45
 * never matches the rows, which shows whether the total was counted again after filtering.
 */
const createReply = (...ids: string[]) => ({
  code: 200,
  msg: '',
  data: { rows: ids.map((id) => ({ id, xz: id })), total: 45 },
})
const createExtent = (west: number): MapExtent => [
  [west, 29],
  [west + 1, 28],
]
const getLastRequest = () => vi.mocked(request).mock.lastCall

beforeEach(() => setActivePinia(createPinia()))

test('requests the markers near the device first, and later those in the visible map area', async () => {
  vi.mocked(request).mockResolvedValue(createReply('7', '8'))
  const markers = useMarkers(() => ({ xz: '7', sort: 'orderLx' }))
  await markers.load(createExtent(112), '')
  expect(getLastRequest()?.[0]).toContain('nearbyBusinessMapIcon')
  expect(markers).toMatchObject({ rows: [{ id: '7' }], total: 1 })

  // Without parameters, the request uses the extent given to the first load, although that load
  // searched near the device. The empty city name was ignored, so "中国" remains.
  await markers.load()
  expect(getLastRequest()?.[1]).toEqual({
    pageSize: 20,
    range: createExtent(112),
    city: '中国',
    xz: '7',
    sort: 'orderLx',
  })
  await markers.load(createExtent(113), '岚浦市')
  expect(getLastRequest()?.[1]).toMatchObject({ range: createExtent(113), city: '岚浦市' })

  // With a chosen city, even the first request searches the visible area. It still counts as the
  // first, so giving up the city later does not bring back the search near the device.
  let hasChosenCity = true
  const cityMarkers = useMarkers(
    () => ({ xz: '', sort: '' }),
    () => hasChosenCity,
  )
  await cityMarkers.load(createExtent(114), '')
  expect(getLastRequest()?.[1]).toMatchObject({ range: createExtent(114) })
  hasChosenCity = false
  await cityMarkers.load(createExtent(115), '')
  expect(getLastRequest()?.[1]).toMatchObject({ range: createExtent(115) })
})

test('ignores a late response to an earlier request, and keeps the markers after a failed request', async () => {
  // Keeps the first request open until the test resolves it by hand.
  let resolveLateRequest: (reply: unknown) => void = () => undefined
  vi.mocked(request)
    .mockReturnValueOnce(new Promise((resolve) => (resolveLateRequest = resolve)))
    .mockResolvedValueOnce(createReply('new'))
    .mockRejectedValueOnce(new Error('offline'))
  const markers = useMarkers(() => ({ xz: '', sort: '' }))
  const lateLoad = markers.load(createExtent(112), '')
  await markers.load(createExtent(113), '')
  // The older reply arrives after the newer one is already shown. Awaiting `lateLoad` makes sure
  // that it has been processed before the rows are checked.
  resolveLateRequest(createReply('old'))
  await lateLoad
  expect(markers.rows).toMatchObject([{ id: 'new' }])

  await markers.load(createExtent(114), '')
  expect(markers).toMatchObject({ failed: true, rows: [{ id: 'new' }] })
})
