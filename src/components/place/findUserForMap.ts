import { loadingWhile } from '@/app/loadingWhile'
import { getKilometresBetween } from '@/utils/distance'

/**
 * Returns the position to show when the user taps "当前位置": a recent one if known, because a new one may take 15
 * seconds. `renewMark` then receives the new one; `isFar`: it may be outside the visible map.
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
