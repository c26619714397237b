import { beforeAll, expect, test } from 'vitest'
import { createPlatform, type Platform } from '../core/platform'
import {
  getRegionPath,
  homeProvinceCode,
  positionOf,
  type Region,
  sampleVillage,
} from '../data/regionsSamples'
import { addRegionRoutes } from './regionsFeature'

let platform: Platform
beforeAll(async () => {
  platform = await createPlatform([addRegionRoutes])
})

const get = async <T>(path: string, query: Record<string, string> = {}) =>
  (await platform.inject({ path, query })).json<T>()
const loadSubregions = async (code = '') =>
  (await get<{ data: Region[] }>('/base/api/sysRegion/getNextByCode', { code })).data

test('lists the regions of each level from province to village, without duplicate names', async () => {
  let code = ''
  for (let level = 1; level <= 5; level++) {
    const regions = await loadSubregions(code)
    expect(new Set(regions.map(({ name }) => name)).size).toBe(regions.length)
    expect(regions.every((region) => region.level === level && region.code.length === 14)).toBe(
      true,
    )
    code = (regions.find((region) => region.code === homeProvinceCode) ?? regions[0]!).code
  }
  expect(await loadSubregions(code)).toEqual([])
  expect(await loadSubregions('99')).toEqual([])
})

test('returns the region code of an address and the parent codes of that region', async () => {
  const code = await get('/base/api/sysRegion/getCodeByAddr', {
    address: `${sampleVillage.fullname}3组12号`,
  })
  expect(code).toBe(sampleVillage.code)

  const path = await get<{ data: { data: Region[]; codeList: string[] } }>(
    '/base/api/sysRegion/getChildTreeByCode',
    { code: sampleVillage.code },
  )
  const codes = getRegionPath(sampleVillage.code).map((region) => region.code)
  expect(path.data.codeList).toEqual(codes.slice(0, -1))
  expect(path.data.data[0]?.code).toBe(sampleVillage.code)
})

test('returns the names of a city and its province by the code of the city, not wrapped in `data`', async () => {
  const city = getRegionPath(sampleVillage.code)[1]!
  const names = await get('/base/api/sysRegion/getAreaObjByCodeList', { codeList: city.code })
  expect(names).toEqual({
    [city.code]: {
      province: '云禾省',
      provinceCode: homeProvinceCode,
      city: city.name,
      cityCode: city.code,
    },
  })
})

test('the map server returns the outline of the village at a point', async () => {
  const [longitude, latitude] = positionOf(sampleVillage)
  const featureCollection = await get<{
    features: { geometry: { coordinates: [number, number][][][] }; properties: object }[]
  }>('/geoserver/korvath/ows', {
    BBOX: [longitude, latitude, longitude + 0.0001, latitude + 0.0001].join(','),
  })
  expect(featureCollection.features[0]?.properties).toMatchObject({ XZQMC: sampleVillage.name })
  const ring = featureCollection.features[0]!.geometry.coordinates[0]![0]!
  expect(ring[0]).toEqual(ring.at(-1))
  expect(Math.min(...ring.map(([x]) => x))).toBeLessThan(longitude)
  expect(Math.max(...ring.map(([x]) => x))).toBeGreaterThan(longitude)
})
