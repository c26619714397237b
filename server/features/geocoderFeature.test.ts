/*
 * Tests the mocked map service through injected requests. The expected values come from the same
 * sample data that the service uses: the position of one village and the regions above it.
 */
import { beforeAll, expect, test } from 'vitest'
import { createPlatform, type Platform } from '../core/platform'
import { getRegionPath, positionOf, sampleVillage } from '../data/regionsSamples'
import { addGeocoderRoutes } from './geocoderFeature'

let platform: Platform
beforeAll(async () => {
  platform = await createPlatform([addGeocoderRoutes])
})

const [lon, lat] = positionOf(sampleVillage)
const [province, city, county, town] = getRegionPath(sampleVillage.code)

/**
 * The search route takes all its parameters as JSON text in the single query parameter `postStr`.
 */
const search = (searchParams: object) =>
  platform.inject({ path: '/tianditu/v2/search', query: { postStr: JSON.stringify(searchParams) } })

test('converts coordinates to an address and the address back to coordinates', async () => {
  // The single quotes in `postStr` aren't valid JSON; the route replaces them before it parses the
  // text.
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
  // With one digit, the difference must stay below 0.05 degrees. The address leads to a nearby
  // place or region, not back to the exact point.
  expect(location.lon).toBeCloseTo(lon, 1)
  expect(location.lat).toBeCloseTo(lat, 1)
})

// The key in the reply tells the kind of result. The common word gives statistics only if it has
// matches in more than three cities.
test.each([
  ['a common word', '学校', 'statistics'],
  ['a region', city!.name, 'area'],
  ['a place', `${town!.name}${sampleVillage.name}`, 'pois'],
])('a nationwide search for %s (%s) returns "%s"', async (_, keyWord, kind) => {
  const reply = (await search({ keyWord, queryType: 1, start: 0, count: 20 })).json<object>()
  expect(reply).toHaveProperty(kind)
})

test('searches in a region, given by its code or name, and rejects an unknown region', async () => {
  // The first form is a code as the service itself returns it: 156 and six digits.
  for (const specify of [`156${city!.code.slice(0, 6)}`, city!.name]) {
    const reply = await search({ keyWord: '学校', queryType: 12, specify, start: 0, count: 20 })
    const { pois } = reply.json<{ pois: { city: string }[] }>()
    // Needed before the next check, because `every` is also true for an empty list.
    expect(pois).toHaveLength(20)
    expect(pois.every((place) => place.city === city!.name)).toBe(true)
  }
  expect((await search({ keyWord: '学校', queryType: 12, specify: '无名市' })).statusCode).toBe(404)
})

test('a search around a point returns the nearest places first', async () => {
  // An empty keyword fits every place, so only the distance decides which ones are returned.
  const reply = await search({
    keyWord: '',
    queryType: 3,
    pointLonlat: `${lon},${lat}`,
    queryRadius: 10000,
    start: 0,
    count: 8,
  })
  const { pois } = reply.json<{ pois: { name: string }[] }>()
  expect(pois).toHaveLength(8)
  expect(pois[0]!.name).toContain(sampleVillage.name)
})
