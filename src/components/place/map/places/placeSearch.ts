import {
  type FoundPlace,
  type PlaceSearchResult,
  searchByCity,
  searchNationwide,
} from '@/api/place/geocoding'
import { parsePoint } from '../mapRecords'

/** Search result with its full address. */
export interface PlaceResult {
  name: string
  address: string
  /** "longitude,latitude", WGS-84. */
  lonlat: string
  typeName?: string
}

type Area = NonNullable<PlaceSearchResult['area']>
type Admin = NonNullable<NonNullable<PlaceSearchResult['statistics']>['allAdmins']>[number]

type SearchOutcome = { places: PlaceResult[] } | { area: Area } | { errorText: string }

interface ReferencePoint {
  lat: number
  lng: number
}

export const nationwide = '全国'

const shortNames: Partial<Record<string, string>> = {
  澳门特别行政区: '澳门',
  香港特别行政区: '香港',
}
/** Returns the name that the search service uses for an area. */
export const toSearchArea = (name: string) => shortNames[name] ?? name

/** Returns a place's full address. Removes repeated regions, because the place's own address often contains them. */
export function joinAddress(
  { name, address, province = '', city = '', county = '' }: FoundPlace,
  isInArea: boolean,
) {
  const regions = [province, city, county].filter(Boolean)
  const placeAddress = [address, name].join('')
  const localPart = regions.reduce((text, region) => text.replaceAll(region, ''), placeAddress)
  const isSpecialRegion = isInArea && ['澳门', '香港'].includes(province)
  return (isSpecialRegion ? province : regions.join('')) + localPart
}

/** Returns the approximate distance in metres, precise enough to find the nearest place. */
function measureDistance(from: ReferencePoint, lonlat: string) {
  const [lon, lat] = lonlat.split(',').map(Number)
  const east = Math.round(100000 * (lon! - from.lng))
  const north = Math.round(111320 * (lat! - from.lat))
  return Math.hypot(east, north)
}

const findNearest = (admins: Admin[], from: ReferencePoint) =>
  admins.reduce((best, next) =>
    measureDistance(from, next.lonlat) < measureDistance(from, best.lonlat) ? next : best,
  )

const nothingFoundText = '未查询到相关地点哦，试试更加精确的内容吧'

/** Searches for places in one area, given by its name or code, or in the whole country. */
export async function searchPlaces(
  searchText: string,
  scope: string,
  from: ReferencePoint,
): Promise<SearchOutcome> {
  const isInArea = scope !== nationwide
  const reply = await (isInArea
    ? searchByCity(searchText, toSearchArea(scope))
    : searchNationwide(searchText))
  if (reply.statusCode !== 200) return { errorText: '搜索异常，请联系管理员' }
  const { pois, statistics, area } = reply.data ?? {}
  if (pois?.length) {
    return {
      places: pois.map((place) => ({ ...place, address: joinAddress(place, isInArea) })),
    }
  }
  const admins = statistics?.allAdmins ?? []
  // The reply lists only regions with matches: searches inside the nearest one. Stops if this has already been done.
  if (admins.length && !/^\d+$/.test(scope))
    return searchPlaces(searchText, String(findNearest(admins, from).adminCode), from)
  return area && parsePoint(area.lonlat) ? { area } : { errorText: nothingFoundText }
}

/** Splits a name at each match of the search text, ignoring case. */
export function splitAtMatches(
  name: string,
  searchText: string,
): { text: string; found: boolean }[] {
  const parts = []
  const [lowerName, lowerSearchText] = [name.toLowerCase(), searchText.toLowerCase()]
  let end = 0
  for (
    let at;
    lowerSearchText && (at = lowerName.indexOf(lowerSearchText, end)) >= 0;
    end = at + searchText.length
  ) {
    parts.push({ text: name.slice(end, at), found: false })
    parts.push({ text: name.slice(at, at + searchText.length), found: true })
  }
  return [...parts, { text: name.slice(end), found: false }].filter(({ text }) => text)
}
