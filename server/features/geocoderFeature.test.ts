import { beforeAll, expect, test } from 'vitest'
import { createPlatform, type Platform } from '../core/platform'
import { positionOf, regionPath, sampleVillage } from '../data/regionsSamples'
import { geocoder } from './geocoderFeature'

let platform: Platform
beforeAll(async () => {
  platform = await createPlatform([geocoder])
})

const [lon, lat] = positionOf(sampleVillage)
const [province, city, county, town] = regionPath(sampleVillage.code)

const search = (asked: object) =>
  platform.inject({ path: '/tianditu/v2/search', query: { postStr: JSON.stringify(asked) } })

test('converts coordinates to an address and the address back to coordinates', async () => {
  const addressReply = await platform.inject({
    path: '/tianditu/geocoder',
    query: { postStr: `{'lon':${lon},'lat':${lat},'ver':2}`, type: 'geocode' },
  })
  const { result } = addressReply.json<{ result: { formatted_address: string } }>()
  expect(result).toMatchObject({
    addressComponent: {
      province: province!.name,
      city: city!.name,
      county: county!.name,
      town: town!.name,
    },
  })

  const positionReply = await platform.inject({
    path: '/tianditu/geocoder',
    query: { ds: JSON.stringify({ keyWord: result.formatted_address }) },
  })
  const { location } = positionReply.json<{ location: { lon: number; lat: number } }>()
  expect(location.lon).toBeCloseTo(lon, 1)
  expect(location.lat).toBeCloseTo(lat, 1)
})

test.each([
  ['a word found everywhere', '学校', 'statistics'],
  ['the name of an area', city!.name, 'area'],
  ['a place', `${town!.name}${sampleVillage.name}`, 'pois'],
])('a nationwide search for %s returns the matching result type', async (_, keyWord, kind) => {
  const answer = (await search({ keyWord, queryType: 1, start: 0, count: 20 })).json<object>()
  expect(answer).toHaveProperty(kind)
})

test('searches inside an area by its code or name, and refuses an unknown one', async () => {
  for (const specify of [`156${city!.code.slice(0, 6)}`, city!.name]) {
    const answer = await search({ keyWord: '学校', queryType: 12, specify, start: 0, count: 20 })
    const { pois } = answer.json<{ pois: { city: string }[] }>()
    expect(pois).toHaveLength(20)
    expect(pois.every((place) => place.city === city!.name)).toBe(true)
  }
  expect((await search({ keyWord: '学校', queryType: 12, specify: '无名市' })).statusCode).toBe(404)
})

test('a search around a point returns the nearest places first', async () => {
  const answer = await search({
    keyWord: '',
    queryType: 3,
    pointLonlat: `${lon},${lat}`,
    queryRadius: 10000,
    start: 0,
    count: 8,
  })
  const { pois } = answer.json<{ pois: { name: string }[] }>()
  expect(pois).toHaveLength(8)
  expect(pois[0]!.name).toContain(sampleVillage.name)
})
