import { settings } from '@/settings'
import { getKilometresBetween } from '@/utils/distance'
import { type Coordinates, type Degrees, knownPointOf, pointOf } from './mapRecords'

export interface Position {
  jd: Degrees
  wd: Degrees
}

/**
 * Place that a form edits: the text in its address field, and what is known about its position. All coordinates are in
 * the record's coordinate system.
 */
export interface EditedPlace {
  address: string
  /** Latest address with its own position, or none: from the record, from the device, or picked on the map. */
  matched: {
    address: string
    position?: Position
    /** The user has typed the address. */
    isTyped?: boolean
    /** The user has picked the position on the map. */
    isPicked?: boolean
  }
  /** Latest result of the geocoder; without a position if it found none, or only one too far away. */
  geocoded?: { address: string; position?: Position }
}

/**
 * Position that a record gets with a typed address until the user marks it on the map: the geocoder's, none, or still
 * the previous one.
 */
export type TypedPosition = 'geocoded' | 'none' | 'unchanged'

/** `canType`: whether the user can type the address. A stored one without a position was typed then. */
export const createPlace = (
  address: string,
  coordinates?: Coordinates,
  canType = true,
): EditedPlace => {
  const { jd, wd } = coordinates ?? {}
  const position = knownPointOf(coordinates) && ({ jd, wd } as Position)
  return { address, matched: { address, position, isTyped: canType && !!address && !position } }
}

/**
 * Whether the address belongs to the matched position. If the map found no address for the position that the user has
 * picked, for example without a network, the user types it afterwards.
 */
const isMatched = ({ address, matched }: EditedPlace) =>
  address === matched.address || (!!matched.isPicked && !matched.address)

/** Whether the user has typed an address, but not marked its position yet. */
export const isUnmarked = (place: EditedPlace) => !!place.address && !isMatched(place)

const isTyped = ({ address, matched }: EditedPlace) =>
  (!!address && address !== matched.address) || !!matched.isTyped

function isNear(one: Coordinates | undefined, other: Coordinates | undefined, maxKm: number) {
  const [from, to] = [knownPointOf(one), knownPointOf(other)]
  return !!from && !!to && getKilometresBetween(from, to) <= maxKm
}

/** Ignores differences of less than a metre, which conversions cause. */
export const isSamePosition = (one: Coordinates | undefined, other: Coordinates | undefined) =>
  isNear(one, other, 0.001)

/** Returns the number of characters at the start and end that two texts share. */
function countSharedCharacters(one: string, other: string) {
  const maxCount = Math.min(one.length, other.length)
  let start = 0
  while (start < maxCount && one[start] === other[start]) start++
  let end = 0
  while (end < maxCount - start && one.at(-1 - end) === other.at(-1 - end)) end++
  return start + end
}

/** Whether a typed address is in the same village as the previous one, or only a small correction of it. */
function isNearPreviousAddress(address: string, previousAddress: string) {
  const regions = address.match(/[^省市县区乡镇村]+[省市县区乡镇村]/g) ?? []
  if (!regions.every((name) => previousAddress.includes(name))) return false
  return (
    regions.some((name) => /(村|社区)$/.test(name)) ||
    countSharedCharacters(address, previousAddress) * 2 >=
      Math.max(address.length, previousAddress.length)
  )
}

/**
 * Returns how many kilometres from the known region the geocoder may find this address. It searches the whole country,
 * where other villages, and even more houses, have the same name.
 */
function getMaxGeocodedKm(address: string) {
  // These words end like the name of a region.
  const text = address.replace(/超市|市场|小区/g, '')
  if (/.[省州县市]/.test(text)) return Infinity
  return /.(区|乡|镇|村|街道)/.test(text) ? 100 : 5
}

/**
 * Returns the place with the geocoder's result, which counts as unknown if it is too far away. The known region is the
 * previous position, `fallbackCentre`, or the region of `settings.unknownPlace`.
 */
export function addGeocoded(
  place: EditedPlace,
  position: Position | undefined,
  fallbackCentre?: Coordinates,
): EditedPlace {
  const { address, matched } = place
  const { longitude, latitude } = settings.unknownPlace
  const { jd, wd } = matched.position ?? fallbackCentre ?? {}
  const found = pointOf(position?.jd, position?.wd)
  const isPlausible =
    found &&
    getKilometresBetween(found, pointOf(jd, wd) ?? [longitude, latitude]) <=
      getMaxGeocodedKm(address)
  return { ...place, geocoded: { address, position: isPlausible ? position : undefined } }
}

const fitsMatchedPosition = (place: EditedPlace) =>
  isMatched(place) ||
  (!!place.matched.position && isNearPreviousAddress(place.address, place.matched.address))

/** Whether only the geocoder can find the position, and hasn't answered for this address yet. */
export const needsGeocoding = (place: EditedPlace) =>
  !!place.address &&
  place.geocoded?.address !== place.address &&
  !(place.matched.position && fitsMatchedPosition(place))

/**
 * Returns the position of the address. For a typed one, this is the geocoder's, unless the previous position is nearby
 * and therefore more exact. If the geocoder doesn't know the address, only a picked position stays.
 */
export function positionOf(place: EditedPlace): Position | undefined {
  const { address, matched, geocoded } = place
  if (!address || fitsMatchedPosition(place)) return matched.position
  const found = geocoded?.address === address ? geocoded.position : undefined
  if (!found) return matched.isPicked ? matched.position : undefined
  return isNear(found, matched.position, 5) ? matched.position : found
}

/** Returns the position to store with the address. */
export function positionToStore(place: EditedPlace, typedPosition: TypedPosition = 'geocoded') {
  const { matched } = place
  if (typedPosition === 'unchanged') return matched.position
  const position = positionOf(place)
  const isExact = !isUnmarked(place) || (matched.isPicked && position === matched.position)
  return typedPosition === 'geocoded' || isExact ? position : undefined
}

/**
 * Returns the place after the user has confirmed a position on the map. A new position also replaces the address, unless
 * the user has typed it; a place that was chosen by its name always does.
 */
export function confirmPosition(
  place: EditedPlace,
  position: Position,
  { address: newAddress, isNamed = false }: { address: string; isNamed?: boolean },
): EditedPlace {
  const previous = positionOf(place)
  const isMoved = !isSamePosition(position, previous)
  // The user has only looked at the map.
  if (!isMoved && !isNamed && place.address && !isUnmarked(place)) return place
  const keepsAddress = !isNamed && isTyped(place)
  const address = keepsAddress ? place.address : newAddress
  return {
    address,
    matched: {
      address,
      position: isMoved ? position : previous,
      isTyped: keepsAddress,
      isPicked: true,
    },
  }
}
