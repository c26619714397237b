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

/** Device position in WGS-84, as the package's pages pass it to each other in the query. */
export interface Location {
  longitude: number | ''
  latitude: number | ''
  /** Time of the position, in ms. */
  time?: number
}

export const unknownLocation: Location = { longitude: '', latitude: '' }

/** Returns the position from which the server calculates distances. */
export const toPositionQuery = ({ longitude: jd, latitude: wd }: Location) => ({ jd, wd })

/** Reads the position from a page's query; ignores an old one, as after a restart. */
export function readLocation(text: string): Location {
  const { time = Date.now(), ...place } = readRecord<Partial<Location>>(text) ?? {}
  return isRecent({ time }) ? { ...unknownLocation, ...place, time } : unknownLocation
}

function locationOf({ lon, lat, time }: LocatedPlace): Location {
  const [longitude, latitude] = roundPoint(gcj02ToWgs84(lon, lat))
  return { longitude, latitude, time }
}

/**
 * Returns the device position while the page is shown: first the one from the page below, then the current one. Without
 * the permission or a fix, the lists show no distances.
 */
export function useMarketLocation(locationJson?: string) {
  const location = shallowRef(readLocation(locationJson ?? ''))
  const here = useCurrentPosition()
  function updateLocation(place?: LocatedPlace) {
    if (!place) return
    const [before, now] = [location.value, locationOf(place)]
    // Only a changed position reloads the lists, not a new fix at the same place.
    const isSame = before.longitude === now.longitude && before.latitude === now.latitude
    if (isSame) before.time = now.time
    else location.value = now
  }
  watch(here, updateLocation, { immediate: true })
  // Only the first page of the market asks for the permission, and only when it opens.
  if (locationJson === undefined) onMounted(requestPosition)
  return location
}

/**
 * Returns the position for a filter such as "10KM内"; without it, the server would treat every post as near. If none is
 * available, returns undefined and shows a toast, unless the user has left the page.
 */
export async function getDistanceOrigin(knownLocation: Location) {
  if (knownLocation.latitude !== '' && isRecent(knownLocation)) return knownLocation
  const isStillHere = rememberPage()
  const foundPlace = await loadingWhile('正在定位', requestPosition)
  if (foundPlace) return locationOf(foundPlace)
  if (isStillHere()) toast('没能获取您的位置，请稍后再试')
  return undefined
}
