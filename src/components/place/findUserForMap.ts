import { loadingWhile } from '@/app/loadingWhile'
import { getKilometresBetween } from '@/utils/distance'

/**
 * Returns the position to which a map moves when the user taps "当前位置": at once if there is a recent one. The phone
 * may need 15 seconds for the new one, which `renewMark` then receives. `isFar`: the map may not show it yet.
 */
export async function findUserForMap<Place extends { lon: number; lat: number }>(
  recentPlace: Place | undefined,
  newPlace: Promise<Place | undefined | void>,
  renewMark: (place: Place, isFar: boolean) => void,
) {
  if (!recentPlace) return loadingWhile('正在定位', () => newPlace)
  const { lon, lat } = recentPlace
  void newPlace.then((place) => {
    if (place) renewMark(place, getKilometresBetween([lon, lat], [place.lon, place.lat]) > 0.5)
  })
  return recentPlace
}
