/*
 * Answers map requests from sample regions: coordinates to an address, an address to coordinates,
 * and searches for places. Each route parses JSON text from the query and returns the result of
 * findAddress, findPosition or search. A search chooses places by region, distance or keyword, and
 * the functions at the end turn them into one of three replies: a page of places, a single region
 * or counts per region. Nothing is stored here between requests.
 */
import type { Platform } from '../core/platform'
import { type Place, placesOf } from '../data/places'
import {
  allRegions,
  homeProvinceCode,
  type Position,
  positionOf,
  type Region,
  regionByCode,
  regionOfAddress,
  regionsAt,
  regionsIn,
  regionsWithin,
} from '../data/regionsSamples'

/** Mocks the geocoding and search of the national map service, with the sample regions and their places. */
export function addGeocoderRoutes(platform: Platform) {
  platform.get<{ Querystring: { postStr?: string; ds?: string } }>(
    '/tianditu/geocoder',
    ({ query }) => {
      // Here the service expects JSON with single quotes.
      if (query.postStr) return findAddress(JSON.parse(query.postStr.replaceAll("'", '"')) as Point)
      // A missing `ds` or `keyWord` becomes an empty address instead of an error while parsing.
      return findPosition((JSON.parse(query.ds ?? '{}') as { keyWord?: string }).keyWord ?? '')
    },
  )

  platform.get<{ Querystring: { postStr?: string } }>('/tianditu/v2/search', (request, reply) => {
    const searchParams = JSON.parse(request.query.postStr ?? '{}') as SearchParams
    const searchResult = search(searchParams)
    // Only a search in one region can end without a result, when that region is unknown. The other
    // searches return an object even if they find no places.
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

interface SearchParams {
  keyWord: string
  /** Where to search: 1 in the whole country, 3 around a point, 12 in one region. */
  queryType: number
  start?: number
  count?: number
  /** Code or name of the region to search. */
  specify?: string
  /**
   * Longitude first, then latitude, separated by a comma.
   */
  pointLonlat?: string
  /** In metres. */
  queryRadius?: number
}

/**
 * Treats the map as flat, with a fixed number of metres per degree: 0.01 degrees to the east are
 * 980 m, to the north about 1,113 m. A degree of longitude gets shorter towards the poles, so the
 * first factor fits only a limited range of latitudes.
 */
const metresBetween = ([east, north]: Position, [toEast, toNorth]: Position) =>
  Math.hypot((east - toEast) * 98_000, (north - toNorth) * 111_320)

/**
 * Keeps at least six digits of the code, and three more for each level below 3: nine for level 4
 * and twelve for level 5.
 */
const getAdminCode = ({ code, level }: Region) => `156${code.slice(0, Math.max(6, level * 3 - 3))}`

const formatLonLat = (position: Position) => position.map((degrees) => degrees.toFixed(6)).join(',')

function findAddress({ lon, lat }: Point) {
  const path = regionsAt([lon, lat])
  // The point must lie in regions of all five levels, from province to village, because the code
  // below reads each of them.
  const [province, city, county, town, village] = path as [Region, Region, Region, Region, Region]
  const getDistance = (place: Place) => metresBetween(place.position, [lon, lat])
  // Without a start value, `reduce` needs at least one place in the village. If two are equally
  // near, the earlier one stays.
  const nearest = placesOf(village).reduce((a, b) => (getDistance(b) < getDistance(a) ? b : a))
  // `location` repeats the requested point, while the address and the distance refer to the
  // nearest place.
  return {
    result: {
      formatted_address: town.fullname + nearest.name,
      location: { lon, lat },
      addressComponent: {
        nation: '中国',
        province: province.name,
        province_code: getAdminCode(province),
        city: city.name,
        city_code: getAdminCode(city),
        county: county.name,
        county_code: getAdminCode(county),
        town: town.name,
        town_code: getAdminCode(town),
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

function findPosition(keyWord: string) {
  const region = regionOfAddress(keyWord)
  if (!region) return { msg: '无结果', status: '404' }
  // Places are looked up only if the address leads to a village, which is level 5. If no place
  // name occurs in the text, the position of the region is used.
  const place = region.level === 5 && placesOf(region).find(({ name }) => keyWord.includes(name))
  const [lon, lat] = place ? place.position : positionOf(region)
  return { location: { score: 100, level: '地名地址', lon, lat, keyWord }, msg: 'ok', status: '0' }
}

function search(criteria: SearchParams) {
  if (criteria.queryType === 3) return toPoiResult(criteria, findNearbyPlaces(criteria))
  if (criteria.queryType === 12) {
    const searchRegion = findSearchRegion(criteria.specify ?? '')
    // An unknown region is passed on as undefined, which the route answers with 404.
    return searchRegion && toPoiResult(criteria, findPlaces(criteria.keyWord, searchRegion))
  }
  // Villages are left out, so the name of a village is searched for among the places instead.
  const namedRegions = [...allRegions()].filter(
    ({ name, level }) => level < 5 && name === criteria.keyWord.trim(),
  )
  if (namedRegions.length === 1)
    return { resultType: 3, count: 1, area: toRegionRecord(namedRegions[0]!) }
  // Several regions can share a name. Each is returned with a count of 1, so two of them give a
  // total of 2.
  if (namedRegions.length)
    return toStatisticsResult(namedRegions.map((region) => ({ region, count: 1 })))

  // Region names are compared across all regions, but places are searched for only in this
  // province.
  const province = regionByCode(homeProvinceCode)!
  const places = findPlaces(criteria.keyWord, province)
  // `path[1]` is the city of a place. It is compared as an object, so both sides must hold the
  // same region objects.
  const cities = regionsIn(province).map((region) => ({
    region,
    count: places.filter(({ path }) => path[1] === region).length,
  }))
  const matchingCities = cities.filter(({ count }) => count)
  // For a word with matches in more than three cities, such as "学校", returns only their number per city.
  return matchingCities.length > 3
    ? toStatisticsResult(matchingCities)
    : toPoiResult(criteria, places)
}

/**
 * Digits alone are taken as a code, with or without the leading 156 that getAdminCode adds; other
 * text is taken as a name. Without a value, the home province is searched.
 */
const findSearchRegion = (specify: string) => {
  if (!specify) return regionByCode(homeProvinceCode)
  return /^\d+$/.test(specify)
    ? regionByCode(specify.replace(/^156/, ''))
    : regionOfAddress(specify)
}

/**
 * Joins the town and the place before comparing, so that an address as findAddress returns it is
 * found although it spans both. Empty text fits every place.
 */
const createKeywordFilter = (keyWord: string) => {
  const text = keyWord.trim()
  return ({ name, typeName, path }: Place) =>
    (path[3]!.fullname + name).includes(text) || typeName.includes(text)
}

const findPlaces = (keyWord: string, searchRegion: Region) =>
  [...allRegions([searchRegion])]
    .filter(({ level }) => level === 5)
    .flatMap(placesOf)
    .filter(createKeywordFilter(keyWord))

function findNearbyPlaces({ keyWord, pointLonlat = '', queryRadius = 10_000 }: SearchParams) {
  const [lon = 0, lat = 0] = pointLonlat.split(',').map(Number)
  // Dividing by the smaller factor makes the box large enough in both directions: 10,000 m become
  // about 0.102 degrees, which is 10,000 m to the east and about 11,360 m to the north.
  const radiusDegrees = queryRadius / 98_000
  const distanceToCentre = ({ position }: Place) => metresBetween(position, [lon, lat])
  // The box only narrows down the villages. The exact distance then removes places in its corners,
  // and the sorting must come before toPoiResult, which cuts its page from the given order.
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

/**
 * `count` is the number of all matches, while `pois` holds one page. With 25 places, a start of 20
 * and a count of 10, the reply has the last 5 places and a `count` of 25.
 */
const toPoiResult = ({ start = 0, count = 10 }: SearchParams, places: Place[]) => ({
  resultType: 1,
  count: places.length,
  pois: places.slice(start, start + count).map(({ name, typeName, position, path }) => ({
    name,
    typeName,
    address: path[3]!.name + path[4]!.name,
    lonlat: formatLonLat(position),
    province: path[0]!.name,
    provinceCode: getAdminCode(path[0]!),
    city: path[1]!.name,
    cityCode: getAdminCode(path[1]!),
    county: path[2]!.name,
    countyCode: getAdminCode(path[2]!),
    poiType: '101',
  })),
})

const toRegionRecord = (region: Region) => ({
  name: region.name,
  lonlat: formatLonLat(positionOf(region)),
  adminCode: getAdminCode(region),
  level: region.level,
})

/**
 * The outer `count` adds up the matches, and `adminCount` is the number of regions: 3, 5, 2 and 4
 * matches give 14 and 4.
 */
const toStatisticsResult = (regionCounts: { region: Region; count: number }[]) => ({
  resultType: 2,
  count: regionCounts.reduce((sum, { count }) => sum + count, 0),
  statistics: {
    adminCount: regionCounts.length,
    allAdmins: regionCounts.map(({ region, count }) => ({ ...toRegionRecord(region), count })),
  },
})
