import { beforeEach, expect, test, vi } from 'vitest'
import { storage } from '@/device/storage'
import { useListRegion } from './useListRegion'

const calls = vi.hoisted(() => ({ own: '', fails: false }))
vi.mock('@/api/survey/soilCensusCalls', () => ({
  getCensusRegion: async () => {
    if (calls.fails) throw new Error('no network')
    return { code: 200, data: calls.own }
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

const area = [{ code: '4', name: 'four' }]
beforeEach(() => storage.clear())

test.each([
  ['none known', '', undefined, undefined, false],
  ['only his own', '43', undefined, '43', false],
  ['only a remembered one', '', '431', '431', true],
  ['a remembered one inside his own', '43', '431', '431', true],
  ['a remembered one elsewhere', '43', '441', '43', false],
  ['a remembered one around his own', '43', '4', '43', false],
  ['his own remembered', '43', '43', '43', false],
])('chooses the initial region with %s', async (_, own, remembered, listed, keepsArea) => {
  Object.assign(calls, { own, fails: false })
  if (remembered) storage.set('sanpuRegionObj', { regionCode: remembered, regionName: 'town' })
  storage.set('sanpuAreaData', { provinceCode: '4', provinceName: 'four' })
  const region = useListRegion()
  await region.start()
  expect(region.region.value?.regionCode).toBe(listed)
  expect(region.area.value).toEqual(keepsArea ? area : [])
})

test("the list starts even if the request for the user's region fails", async () => {
  vi.spyOn(console, 'info').mockImplementation(() => {})
  calls.fails = true
  storage.set('sanpuRegionObj', { regionCode: '431', regionName: 'town' })
  const region = useListRegion()
  await region.start()
  expect(region.started.value).toBe(true)
  expect(region.region.value?.regionCode).toBe('431')

  // On each return, the user's region is requested again until it is known.
  Object.assign(calls, { own: '44', fails: false })
  await region.start()
  expect(region.code.value).toBe('44')
  calls.own = '45'
  await region.start()
  expect(region.code.value).toBe('44')
})

test('a region chosen before the responses arrive stays selected', async () => {
  Object.assign(calls, { own: '43', fails: false })
  const region = useListRegion()
  const starting = region.start()
  region.choose(area)
  await starting
  expect(region.code.value).toBe('4')
  expect(region.area.value).toEqual(area)
})

test('choosing the whole country clears the stored region', async () => {
  const region = useListRegion()
  region.choose(area)
  expect(storage.get('sanpuRegionObj')).toEqual({ regionCode: '4', regionName: 'four' })
  region.choose([])
  expect(storage.get('sanpuRegionObj')).toBeUndefined()
  expect(storage.get('sanpuAreaData')).toBeUndefined()
})
