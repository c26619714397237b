import { getAddressByLocation } from '@/api/place/geocoding'
import { type Degrees, pointOf } from '@/components/place/map/mapRecords'
import { isRecent } from '@/device/position'
import { wgs84ToGcj02 } from '@/utils/coordinates'
import { getRecentPosition, useLivePlace } from './useLivePlace'

/** Position in WGS-84, with its time in ms. */
interface TimedPosition {
  longitude: Degrees
  latitude: Degrees
  time?: number
}

function resolvePlace(wgs84Position: TimedPosition) {
  const point = pointOf(wgs84Position.longitude, wgs84Position.latitude)
  /** GCJ-02. */
  const position = point && wgs84ToGcj02(...point)
  const addressRequest = getAddressByLocation(position?.[0], position?.[1]).catch(console.info)
  const address = addressRequest.then((result) => result?.formatted_address ?? '')
  return { ...wgs84Position, position, address }
}

/**
 * Returns the places where photos are taken, at first the position at which the page was opened. It tracks the phone
 * itself, because phones may end the app, and with it the map page below, while the camera is open.
 */
export function usePhotographedPlace(initialPosition: TimedPosition) {
  const livePlace = useLivePlace()
  let place = resolvePlace(initialPosition)
  let firstPlace: typeof place | undefined

  /** Returns a photo's place; call it when the photo is taken. */
  function placeOfPhoto() {
    // A fix may have arrived since, or the user has come back later and photographs another place.
    if (!place.position || !isRecent(place)) place = resolvePlace(getRecentPosition(livePlace))
    if (place.position) firstPlace ??= place
    return place
  }
  /** Returns one place for all photos: the first known place of a photo, or else the phone's current position. */
  const placeOfAll = () => firstPlace ?? getRecentPosition(livePlace)
  return { placeOfPhoto, placeOfAll }
}
