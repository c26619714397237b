import { getAddressByLocation } from '@/api/place/geocoding'
import { type Degrees, pointOf } from '@/components/place/map/mapRecords'
import { isRecent } from '@/device/position'
import { wgs84_to_gcj02 } from '@/utils/coordinates'
import { standOf, useLivePlace } from './useLivePlace'

/** Position in WGS-84, with its time in ms. */
interface OpenedAt {
  longitude: Degrees
  latitude: Degrees
  time?: number
}

function placeAt(stand: OpenedAt) {
  const point = pointOf(stand.longitude, stand.latitude)
  /** GCJ-02. */
  const position = point && wgs84_to_gcj02(...point)
  const found = getAddressByLocation(position?.[0], position?.[1]).catch(console.info)
  const address = found.then((there) => there?.formatted_address ?? '')
  return { ...stand, position, address }
}

/**
 * Returns the places where photos are taken, at first the position at which the page was opened. It tracks the phone
 * itself, because phones may end the app, and with it the map page below, while the camera is open.
 */
export function usePhotographedPlace(opened: OpenedAt) {
  const live = useLivePlace()
  let place = placeAt(opened)
  let first: typeof place | undefined

  /** Returns a photo's place; call it when the photo is taken. */
  function placeOfPhoto() {
    // A fix may have arrived since, or the user has come back later and photographs another place.
    if (!place.position || !isRecent(place)) place = placeAt(standOf(live))
    if (place.position) first ??= place
    return place
  }
  /** Returns one place for all photos: the first known place of a photo, or else the phone's current position. */
  const placeOfAll = () => first ?? standOf(live)
  return { placeOfPhoto, placeOfAll }
}
