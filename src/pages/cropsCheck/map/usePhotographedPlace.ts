import { getAddressByLocation } from '@/api/place/geocoding'
import { type Degrees, pointOf } from '@/components/place/map/mapRecords'
import { isRecent } from '@/device/position'
import { wgs84_to_gcj02 } from '@/utils/coordinates'
import { standOf, useLivePlace } from './useLivePlace'

/** WGS-84, with the time in ms. */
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
 * Where photos are taken: at first where the checker opened the page. It follows the phone itself, as the map below may
 * be gone: phones end an app under their camera.
 */
export function usePhotographedPlace(opened: OpenedAt) {
  const live = useLivePlace()
  let place = placeAt(opened)
  let first: typeof place | undefined

  /** To be asked as a photo is taken. */
  function placeOfPhoto() {
    // A fix may have come since; and whoever comes back to the page later photographs another place.
    if (!place.position || !isRecent(place)) place = placeAt(standOf(live))
    if (place.position) first ??= place
    return place
  }
  /** Where the photos lie together: at the first place that one of them has, else where the phone is by now. */
  const placeOfAll = () => first ?? standOf(live)
  return { placeOfPhoto, placeOfAll }
}
