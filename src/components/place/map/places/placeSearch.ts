import {
  type FoundPlace,
  type PlaceSearch,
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

type Area = NonNullable<PlaceSearch['area']>
type Admin = NonNullable<NonNullable<PlaceSearch['statistics']>['allAdmins']>[number]

type SearchOutcome = { places: PlaceResult[] } | { area: Area } | { trouble: string }

interface Reference {
  lat: number
  lng: number
}

export const nationwide = '全国'

const shortNames: Partial<Record<string, string>> = {
  澳门特别行政区: '澳门',
  香港特别行政区: '香港',
}
/** Returns the name that the search service uses for an area. */
export const areaName = (name: string) => shortNames[name] ?? name

/** Joins the parts of an address. A place's own address often repeats its regions. */
export function joinAddress(
  { name, address, province = '', city = '', county = '' }: FoundPlace,
  withinArea: boolean,
) {
  const regions = [province, city, county].filter(Boolean)
  const placeAddress = [address, name].join('')
  const localPart = regions.reduce((text, region) => text.replaceAll(region, ''), placeAddress)
  const isSpecialRegion = withinArea && ['澳门', '香港'].includes(province)
  return (isSpecialRegion ? province : regions.join('')) + localPart
}

/** Approximate distance in metres, precise enough to compare two places. */
function distance(from: Reference, lonlat: string) {
  const [lon, lat] = lonlat.split(',').map(Number)
  const east = Math.round(100000 * (lon! - from.lng))
  const north = Math.round(111320 * (lat! - from.lat))
  return Math.hypot(east, north)
}

const nearest = (admins: Admin[], from: Reference) =>
  admins.reduce((best, next) =>
    distance(from, next.lonlat) < distance(from, best.lonlat) ? next : best,
  )

const nothingFound = '未查询到相关地点哦，试试更加精确的内容吧'

/** Searches one area, by its name or code, or the whole country. */
export async function searchPlaces(
  words: string,
  scope: string,
  from: Reference,
): Promise<SearchOutcome> {
  const inArea = scope !== nationwide
  const reply = await (inArea ? searchByCity(words, areaName(scope)) : searchNationwide(words))
  if (reply.statusCode !== 200) return { trouble: '搜索异常，请联系管理员' }
  const { pois, statistics, area } = reply.data ?? {}
  if (pois?.length) {
    return {
      places: pois.map((place) => ({ ...place, address: joinAddress(place, inArea) })),
    }
  }
  const admins = statistics?.allAdmins ?? []
  // If several regions have this name, searches the nearest one for a place with the same name.
  if (admins.length && !/^\d+$/.test(scope))
    return searchPlaces(words, String(nearest(admins, from).adminCode), from)
  return area && parsePoint(area.lonlat) ? { area } : { trouble: nothingFound }
}

/** Splits a name at each match of the search text, ignoring case. */
export function splitAtMatches(name: string, words: string): { text: string; found: boolean }[] {
  const parts = []
  const [lowerName, lowerWords] = [name.toLowerCase(), words.toLowerCase()]
  let end = 0
  for (
    let at;
    lowerWords && (at = lowerName.indexOf(lowerWords, end)) >= 0;
    end = at + words.length
  ) {
    parts.push({ text: name.slice(end, at), found: false })
    parts.push({ text: name.slice(at, at + words.length), found: true })
  }
  return [...parts, { text: name.slice(end), found: false }].filter(({ text }) => text)
}
