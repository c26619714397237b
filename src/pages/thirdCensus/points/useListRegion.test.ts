import { beforeEach, expect, test, vi } from 'vitest'
import { storage } from '@/device/storage'
import { useListRegion } from './useListRegion'

const calls = vi.hoisted(() => ({ ownCode: '', fails: false }))
vi.mock('@/api/survey/soilCensusCalls', () => ({
  getCensusRegion: async () => {
    if (calls.fails) throw new Error('no network')
    return { code: 200, data: calls.ownCode }
  },
}))
vi.mock('@/api/place/regionCalls', () => ({
  getRegion: async ({ code }: { code: string }) => ({
    data: { code, name: `name of ${code}` },
  }),
  // In this test, a region lies within all regions whose code is a prefix of its own.
  getRegionPath: async ({ code }: { code: string }) => ({
    data: { codeList: [...code].map((_, end) => code.slice(0, end)), data: [] },
  }),
}))

const path = [{ code: '4', name: 'four' }]
beforeEach(() => storage.clear())

test.each([
  ['all regions if none is known', '', undefined, undefined, false],
  ["the user's own region if none is stored", '43', undefined, '43', false],
  ['the stored region if the user has no own region', '', '431', '431', true],
  ["the stored region if it lies within the user's own region", '43', '431', '431', true],
  ["the user's own region if the stored one lies elsewhere", '43', '441', '43', false],
  ["the user's own region if the stored one contains it", '43', '4', '43', false],
  ["the user's own region if it is also the stored one", '43', '43', '43', false],
])('initially lists the points of %s', async (_, ownCode, storedCode, expectedCode, keepsPath) => {
  Object.assign(calls, { ownCode, fails: false })
  if (storedCode) storage.set('sanpuRegionObj', { regionCode: storedCode, regionName: 'town' })
  storage.set('sanpuAreaData', { provinceCode: '4', provinceName: 'four' })
  const listRegion = useListRegion()
  await listRegion.findInitialRegion()
  expect(listRegion.region.value?.regionCode).toBe(expectedCode)
  expect(listRegion.regionPath.value).toEqual(keepsPath ? path : [])
})

test("the list loads even if the request for the user's region fails", async () => {
  vi.spyOn(console, 'info').mockImplementation(() => {})
  calls.fails = true
  storage.set('sanpuRegionObj', { regionCode: '431', regionName: 'town' })
  const listRegion = useListRegion()
  await listRegion.findInitialRegion()
  expect(listRegion.isReady.value).toBe(true)
  expect(listRegion.region.value?.regionCode).toBe('431')

  // Each time the user returns to the page, the user's region is requested again until it is known.
  Object.assign(calls, { ownCode: '44', fails: false })
  await listRegion.findInitialRegion()
  expect(listRegion.code.value).toBe('44')
  calls.ownCode = '45'
  await listRegion.findInitialRegion()
  expect(listRegion.code.value).toBe('44')
})

test('a region chosen before the responses arrive stays selected', async () => {
  Object.assign(calls, { ownCode: '43', fails: false })
  const listRegion = useListRegion()
  const pendingRegion = listRegion.findInitialRegion()
  listRegion.choose(path)
  await pendingRegion
  expect(listRegion.code.value).toBe('4')
  expect(listRegion.regionPath.value).toEqual(path)
})

test('choosing the whole country clears the stored region', async () => {
  const listRegion = useListRegion()
  listRegion.choose(path)
  expect(storage.get('sanpuRegionObj')).toEqual({ regionCode: '4', regionName: 'four' })
  listRegion.choose([])
  expect(storage.get('sanpuRegionObj')).toBeUndefined()
  expect(storage.get('sanpuAreaData')).toBeUndefined()
})
