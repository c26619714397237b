import { onMounted, shallowRef, watch } from 'vue'
import { loadingWhile } from '@/app/loadingWhile'
import { toast } from '@/app/messages'
import { readRecord } from '@/app/pageLink'
import { rememberPage } from '@/app/rememberPage'
import { roundPoint } from '@/components/place/map/mapRecords'
import { requestPosition } from '@/components/place/requestPosition'
import { useCurrentPosition } from '@/components/place/useCurrentPosition'
import { isRecent, type LocatedPlace } from '@/device/position'
import { gcj02ToWgs84 } from '@/utils/coordinates'

/** Device position in WGS-84. The labour market's pages pass it to each other in the query. */
export interface Location {
  longitude: number | ''
  latitude: number | ''
  /** Time of the position, in ms. */
  time?: number
}

export const unknownLocation: Location = { longitude: '', latitude: '' }

/** Returns the request parameters with the position from which the server calculates distances. */
export const toPositionQuery = ({ longitude: jd, latitude: wd }: Location) => ({ jd, wd })

/** Reads the position from a page's query. Ignores an outdated one, for example after a restart of the app. */
export function readLocation(text: string): Location {
  const { time = Date.now(), ...place } = readRecord<Partial<Location>>(text) ?? {}
  return isRecent({ time }) ? { ...unknownLocation, ...place, time } : unknownLocation
}

function locationOf({ lon, lat, time }: LocatedPlace): Location {
  const [longitude, latitude] = roundPoint(gcj02ToWgs84(lon, lat))
  return { longitude, latitude, time }
}

/**
 * Returns the device position: at first the one from the page's query, then the current one. While it is unknown, for
 * example without the location permission, the lists show no distances.
 */
export function useMarketLocation(locationJson?: string) {
  const location = shallowRef(readLocation(locationJson ?? ''))
  const currentPosition = useCurrentPosition()
  function updateLocation(place?: LocatedPlace) {
    if (!place) return
    const [oldLocation, newLocation] = [location.value, locationOf(place)]
    // The lists reload only if the coordinates have changed, not if only the time is new.
    const isSamePlace =
      oldLocation.longitude === newLocation.longitude &&
      oldLocation.latitude === newLocation.latitude
    if (isSamePlace) oldLocation.time = newLocation.time
    else location.value = newLocation
  }
  watch(currentPosition, updateLocation, { immediate: true })
  // Only the market's home page has no `locationJson`. It asks for the location permission when it opens.
  if (locationJson === undefined) onMounted(requestPosition)
  return location
}

/**
 * Returns the device position for a filter such as "10KM内". Without a position, the server would treat every post as
 * near. If there is none, returns undefined and shows a toast, unless the user has left the page.
 */
export async function getDistanceOrigin(knownLocation: Location) {
  if (knownLocation.latitude !== '' && isRecent(knownLocation)) return knownLocation
  const isStillHere = rememberPage()
  const foundPlace = await loadingWhile('正在定位', requestPosition)
  if (foundPlace) return locationOf(foundPlace)
  if (isStillHere()) toast('没能获取您的位置，请稍后再试')
  return undefined
}
