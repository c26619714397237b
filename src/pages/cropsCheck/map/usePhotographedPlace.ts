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
 * Determines where photos are taken. Starts with the position passed to the page, then tracks the phone itself, without
 * the map page below: that page is lost if the phone ends the app while the camera is open.
 */
export function usePhotographedPlace(initialPosition: TimedPosition) {
  const livePlace = useLivePlace()
  let place = resolvePlace(initialPosition)
  let firstPlace: typeof place | undefined

  /** Returns a photo's place; call it when the photo is taken. */
  function getPhotoPlace() {
    // Updates a missing or old place: the phone may have found its position, or the user may be elsewhere by now.
    if (!place.position || !isRecent(place)) place = resolvePlace(getRecentPosition(livePlace))
    if (place.position) firstPlace ??= place
    return place
  }
  /** Returns one place for all photos: the first known place of a photo, or else the phone's current position. */
  const getCommonPlace = () => firstPlace ?? getRecentPosition(livePlace)
  return { getPhotoPlace, getCommonPlace }
}
