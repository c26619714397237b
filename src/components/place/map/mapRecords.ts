import type { MapPoi } from '@/api/place/mapMarkCalls'
import { readRecord } from '@/app/pageLink'
import { settings } from '@/settings'
import { gcj02_to_wgs84, type LonLat, wgs84_to_gcj02 } from '@/utils/coordinates'

export type Degrees = number | string

/** A place as pages hand it to a map. */
export interface MapPlace {
  longitude?: Degrees | null
  latitude?: Degrees | null
  address?: string | null
}

export interface MapRegion {
  id: string | number
  /** JSON text of one ring: [[longitude, latitude], ...]. */
  rangeList: string
}

/** What a page gets when the user has picked a place. */
export interface PickedPlace {
  address: string
  /** GCJ-02, except from `OutlineMap`. */
  lat: Degrees
  lon: Degrees
}

/** Where an address lies, WGS-84; empty texts where nobody knows. */
export interface AddressLocation {
  lat: Degrees
  lon: Degrees
}

/** What a page may call on a `PlaceMap`. */
export interface PlaceMapMethods {
  /** Shows a place and starts the pick there anew. Without both coordinates nothing happens. */
  goTo: (place: MapPlace) => void
  /** Finds an address and shows it. Nothing where the answer is lost. */
  showAddress: (address: string) => Promise<AddressLocation | undefined>
}

const isGiven = (value: Degrees | null | undefined) =>
  value !== undefined && value !== null && value !== ''

/** Both coordinates as numbers; nothing when one is missing or no number. */
export function pointOf(
  longitude: Degrees | null | undefined,
  latitude: Degrees | null | undefined,
): LonLat | undefined {
  if (!isGiven(longitude) || !isGiven(latitude)) return undefined
  const point: LonLat = [Number(longitude), Number(latitude)]
  return point.every(Number.isFinite) ? point : undefined
}

export const placePoint = (place: MapPlace | null | undefined) =>
  pointOf(place?.longitude, place?.latitude)

/** Of a text "longitude,latitude". */
export function textPoint(text: string) {
  const [longitude, latitude] = text.split(',')
  return pointOf(longitude, latitude)
}

export function poiPoint({ iconLocation, jd, wd }: MapPoi) {
  const [longitude, latitude] = (iconLocation?.length ?? 0) >= 2 ? iconLocation! : []
  return pointOf(isGiven(longitude) ? longitude : jd, isGiven(latitude) ? latitude : wd)
}

/** The ring of a `rangeList`; nothing for a text that holds none. */
export function readRing(text: string | null | undefined): LonLat[] | undefined {
  const points = readRecord<unknown[]>(text)
  if (!Array.isArray(points)) return undefined
  const ring = points.map((point) =>
    Array.isArray(point) ? pointOf(point[0] as Degrees, point[1] as Degrees) : undefined,
  )
  return ring.length > 2 && ring.every((point) => point !== undefined) ? ring : undefined
}

/** Our maps lie in WGS-84: what a page gives passes here on its way in ... */
export const ontoMap = ([longitude, latitude]: LonLat, wgs84 = false): LonLat =>
  wgs84 ? [longitude, latitude] : gcj02_to_wgs84(longitude, latitude)

/** The regions' rings on the map; a region without a readable one is left out. */
export const ringsOf = (regions: MapRegion[], wgs84: boolean) =>
  regions.flatMap(({ rangeList }) => {
    const ring = readRing(rangeList)
    return ring ? [ring.map((point) => ontoMap(point, wgs84))] : []
  })

/** Where a map stands that no page has given a place. */
export function defaultCentre() {
  const { lon, lat } = settings.defaultPosition
  return ontoMap([lon, lat])
}

/** Six decimals are ten centimetres. */
export const rounded = (point: LonLat) =>
  point.map((degrees) => Number(degrees.toFixed(6))) as LonLat

export const isSamePlace = (one: LonLat, other: LonLat | undefined) =>
  !!other && String(rounded(one)) === String(rounded(other))

/** ... and what it gets in GCJ-02, here on its way out. */
export const offMap = ([longitude, latitude]: LonLat) =>
  rounded(wgs84_to_gcj02(longitude, latitude))
