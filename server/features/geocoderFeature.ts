import type { Platform } from '../core/platform'
import { type Place, placesOf } from '../data/places'
import {
  allRegions,
  type Position,
  positionOf,
  type Region,
  regionByCode,
  regionOfAddress,
  regionsAt,
  regionsIn,
  regionsWithin,
  startProvince,
} from '../data/regionsSamples'

/** Mocks the geocoding and search of the national map service, with the sample regions and their places. */
export function geocoder(platform: Platform) {
  platform.get<{ Querystring: { postStr?: string; ds?: string } }>(
    '/tianditu/geocoder',
    ({ query }) => {
      // Here the service expects JSON with single quotes.
      if (query.postStr) return addressAt(JSON.parse(query.postStr.replaceAll("'", '"')) as Point)
      return positionFor((JSON.parse(query.ds ?? '{}') as { keyWord?: string }).keyWord ?? '')
    },
  )

  platform.get<{ Querystring: { postStr?: string } }>('/tianditu/v2/search', (request, reply) => {
    const searchParams = JSON.parse(request.query.postStr ?? '{}') as Search
    const searchResult = search(searchParams)
    if (!searchResult)
      return reply.status(404).send({ status: { infocode: 2001, cndesc: '未知区域' } })
    return {
      status: { infocode: 1000, cndesc: '服务正常' },
      keyWord: searchParams.keyWord,
      ...searchResult,
    }
  })
}

interface Point {
  lon: number
  lat: number
}

interface Search {
  keyWord: string
  /** Area: 1 whole country, 3 around a point, 12 one administrative area. */
  queryType: number
  start?: number
  count?: number
  /** The area's code or name. */
  specify?: string
  pointLonlat?: string
  /** In metres. */
  queryRadius?: number
}

const metresBetween = ([east, north]: Position, [toEast, toNorth]: Position) =>
  Math.hypot((east - toEast) * 98_000, (north - toNorth) * 111_320)

const adminCode = ({ code, level }: Region) => `156${code.slice(0, Math.max(6, level * 3 - 3))}`

const formatLonLat = (position: Position) => position.map((degrees) => degrees.toFixed(6)).join(',')

function addressAt({ lon, lat }: Point) {
  const path = regionsAt([lon, lat])
  const [province, city, county, town, village] = path as [Region, Region, Region, Region, Region]
  const getDistance = (place: Place) => metresBetween(place.position, [lon, lat])
  const nearest = placesOf(village).reduce((a, b) => (getDistance(b) < getDistance(a) ? b : a))
  return {
    result: {
      formatted_address: town.fullname + nearest.name,
      location: { lon, lat },
      addressComponent: {
        nation: '中国',
        province: province.name,
        province_code: adminCode(province),
        city: city.name,
        city_code: adminCode(city),
        county: county.name,
        county_code: adminCode(county),
        town: town.name,
        town_code: adminCode(town),
        address: nearest.name,
        address_distance: Math.round(getDistance(nearest)),
        poi: nearest.name,
        poi_distance: Math.round(getDistance(nearest)),
      },
    },
    msg: 'ok',
    status: '0',
  }
}

function positionFor(keyWord: string) {
  const region = regionOfAddress(keyWord)
  if (!region) return { msg: '无结果', status: '404' }
  const place = region.level === 5 && placesOf(region).find(({ name }) => keyWord.includes(name))
  const [lon, lat] = place ? place.position : positionOf(region)
  return { location: { score: 100, level: '地名地址', lon, lat, keyWord }, msg: 'ok', status: '0' }
}

function search(criteria: Search) {
  if (criteria.queryType === 3) return toPoiResult(criteria, findNearbyPlaces(criteria))
  if (criteria.queryType === 12) {
    const area = areaOf(criteria.specify ?? '')
    return area && toPoiResult(criteria, findPlaces(criteria.keyWord, area))
  }
  const namedRegions = [...allRegions()].filter(
    ({ name, level }) => level < 5 && name === criteria.keyWord.trim(),
  )
  if (namedRegions.length === 1)
    return { resultType: 3, count: 1, area: areaRecord(namedRegions[0]!) }
  if (namedRegions.length)
    return toStatisticsResult(namedRegions.map((region) => ({ region, count: 1 })))

  const province = regionByCode(startProvince)!
  const places = findPlaces(criteria.keyWord, province)
  const cities = regionsIn(province).map((region) => ({
    region,
    count: places.filter(({ path }) => path[1] === region).length,
  }))
  const matchingCities = cities.filter(({ count }) => count)
  // If a word like "学校" has matches everywhere, the service first returns their number per city.
  return matchingCities.length > 3
    ? toStatisticsResult(matchingCities)
    : toPoiResult(criteria, places)
}

const areaOf = (specify: string) => {
  if (!specify) return regionByCode(startProvince)
  return /^\d+$/.test(specify)
    ? regionByCode(specify.replace(/^156/, ''))
    : regionOfAddress(specify)
}

const createKeywordFilter = (keyWord: string) => {
  const text = keyWord.trim()
  return ({ name, typeName, path }: Place) =>
    (path[3]!.fullname + name).includes(text) || typeName.includes(text)
}

const findPlaces = (keyWord: string, area: Region) =>
  [...allRegions([area])]
    .filter(({ level }) => level === 5)
    .flatMap(placesOf)
    .filter(createKeywordFilter(keyWord))

function findNearbyPlaces({ keyWord, pointLonlat = '', queryRadius = 10_000 }: Search) {
  const [lon = 0, lat = 0] = pointLonlat.split(',').map(Number)
  const radiusDegrees = queryRadius / 98_000
  const distanceToCentre = ({ position }: Place) => metresBetween(position, [lon, lat])
  return regionsWithin(
    [lon - radiusDegrees, lat - radiusDegrees, lon + radiusDegrees, lat + radiusDegrees],
    5,
  )
    .flatMap(placesOf)
    .filter(
      (place) => createKeywordFilter(keyWord)(place) && distanceToCentre(place) <= queryRadius,
    )
    .sort((a, b) => distanceToCentre(a) - distanceToCentre(b))
}

const toPoiResult = ({ start = 0, count = 10 }: Search, places: Place[]) => ({
  resultType: 1,
  count: places.length,
  pois: places.slice(start, start + count).map(({ name, typeName, position, path }) => ({
    name,
    typeName,
    address: path[3]!.name + path[4]!.name,
    lonlat: formatLonLat(position),
    province: path[0]!.name,
    provinceCode: adminCode(path[0]!),
    city: path[1]!.name,
    cityCode: adminCode(path[1]!),
    county: path[2]!.name,
    countyCode: adminCode(path[2]!),
    poiType: '101',
  })),
})

const areaRecord = (region: Region) => ({
  name: region.name,
  lonlat: formatLonLat(positionOf(region)),
  adminCode: adminCode(region),
  level: region.level,
})

const toStatisticsResult = (regionCounts: { region: Region; count: number }[]) => ({
  resultType: 2,
  count: regionCounts.reduce((sum, { count }) => sum + count, 0),
  statistics: {
    adminCount: regionCounts.length,
    allAdmins: regionCounts.map(({ region, count }) => ({ ...areaRecord(region), count })),
  },
})
