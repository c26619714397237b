import type { MapPoi } from '@/api/place/mapMarkCalls'
import { readRecord } from '@/app/pageLink'
import { settings } from '@/settings'
import { gcj02ToWgs84, type LonLat, wgs84ToGcj02 } from '@/utils/coordinates'

export type Degrees = number | string

/** Coordinates in a record. */
export interface Coordinates {
  /** Longitude. */
  jd?: Degrees | null
  /** Latitude. */
  wd?: Degrees | null
}

/** Place that a page passes to a map. */
export interface MapPlace {
  longitude?: Degrees | null
  latitude?: Degrees | null
  address?: string | null
}

/** An outline to show on a map. */
export interface MapRegion {
  id: string | number
  /** JSON text of one ring: [[longitude, latitude], ...]. */
  rangeList: string
}

/** Place that the user has picked, as the page receives it. */
export interface PickedPlace {
  address: string
  /** GCJ-02, but WGS-84 from `OutlineMap`. `PlaceMap` doesn't convert a place that the page has set. */
  lat: Degrees
  lon: Degrees
  /** Whether the user has chosen this place by its name, not only moved the map. */
  isNamed?: boolean
}

/** WGS-84 coordinates of an address; empty strings if unknown. */
export interface AddressLocation {
  lat: Degrees
  lon: Degrees
}

/** Methods that a page may call on a `PlaceMap`. */
export interface PlaceMapMethods {
  /** Shows a place and restarts the pick there. Does nothing if a coordinate is missing. */
  goTo: (place: MapPlace) => void
  /** Finds an address and shows it, unless the user touches the map meanwhile. Undefined if there is no response. */
  showAddress: (address: string) => Promise<AddressLocation | undefined>
}

const hasValue = (value: Degrees | null | undefined) =>
  value !== undefined && value !== null && value !== ''

/** Converts both coordinates to numbers; undefined if one is missing, 0 (never filled in) or not a number. */
export function pointOf(
  longitude: Degrees | null | undefined,
  latitude: Degrees | null | undefined,
): LonLat | undefined {
  if (!hasValue(longitude) || !hasValue(latitude)) return undefined
  const point: LonLat = [Number(longitude), Number(latitude)]
  return point.every((degrees) => degrees && Number.isFinite(degrees)) ? point : undefined
}

/** Returns a record's position; undefined if it is unknown, which some records store as `settings.unknownPlace`. */
export function knownPointOf({ jd, wd }: Coordinates = {}) {
  const point = pointOf(jd, wd)
  const { longitude, latitude } = settings.unknownPlace
  return point && !isSamePlace(point, [longitude, latitude]) ? point : undefined
}

export const pointOfPlace = (place: MapPlace | null | undefined) =>
  pointOf(place?.longitude, place?.latitude)

/** Parses a "longitude,latitude" string. */
export function parsePoint(text: string) {
  const [longitude, latitude] = text.split(',')
  return pointOf(longitude, latitude)
}

/** Returns a marker's position; undefined if it is unknown. */
export function pointOfPoi({ iconLocation, jd, wd }: MapPoi) {
  const [longitude, latitude] = (iconLocation?.length ?? 0) >= 2 ? iconLocation! : []
  return knownPointOf({
    jd: hasValue(longitude) ? longitude : jd,
    wd: hasValue(latitude) ? latitude : wd,
  })
}

/** Parses the ring in a `rangeList`; undefined if the text contains none. */
export function readRing(text: string | null | undefined): LonLat[] | undefined {
  const points = readRecord<unknown[]>(text)
  if (!Array.isArray(points)) return undefined
  const ring = points.map((point) =>
    Array.isArray(point) ? pointOf(point[0] as Degrees, point[1] as Degrees) : undefined,
  )
  return ring.length > 2 && ring.every((point) => point !== undefined) ? ring : undefined
}

/** Converts a page's coordinates to WGS-84, which the maps use. If `wgs84` is set, they already are. */
export const toWgs84 = ([longitude, latitude]: LonLat, wgs84 = false): LonLat =>
  wgs84 ? [longitude, latitude] : gcj02ToWgs84(longitude, latitude)

/** Returns the regions' rings in WGS-84. Leaves out regions without a valid ring. */
export const ringsOf = (regions: MapRegion[], wgs84: boolean) =>
  regions.flatMap(({ rangeList }) => {
    const ring = readRing(rangeList)
    return ring ? [ring.map((point) => toWgs84(point, wgs84))] : []
  })

/** Returns the centre of a map for which the page has no place. */
export function getDefaultCentre() {
  const { lon, lat } = settings.defaultPosition
  return toWgs84([lon, lat])
}

/** Rounds to six decimals, which is about 10 cm. */
export const roundPoint = (point: LonLat) =>
  point.map((degrees) => Number(degrees.toFixed(6))) as LonLat

export const isSamePlace = (one: LonLat, other: LonLat | undefined) =>
  !!other && String(roundPoint(one)) === String(roundPoint(other))

/** Converts map coordinates to GCJ-02 for pages. */
export const toGcj02 = ([longitude, latitude]: LonLat) =>
  roundPoint(wgs84ToGcj02(longitude, latitude))
