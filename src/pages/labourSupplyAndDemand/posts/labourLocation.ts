import { onMounted, shallowRef, watch } from 'vue'
import { loadingWhile } from '@/app/loadingWhile'
import { toast } from '@/app/messages'
import { readRecord } from '@/app/pageLink'
import { rememberPage } from '@/app/rememberPage'
import { askForPlace } from '@/components/place/askForPlace'
import { rounded } from '@/components/place/map/mapRecords'
import { usePresentPlace } from '@/components/place/usePresentPlace'
import { isRecent, type LocatedPlace } from '@/device/position'
import { gcj02_to_wgs84 } from '@/utils/coordinates'

/** Device position in WGS-84, as the package's pages pass it to each other in the query. */
export interface Location {
  longitude: number | ''
  latitude: number | ''
  /** Time of the position, in ms. */
  time?: number
}

export const nowhere: Location = { longitude: '', latitude: '' }

/** Returns the position from which the server calculates distances. */
export const askedFrom = ({ longitude: jd, latitude: wd }: Location) => ({ jd, wd })

/** Reads the position from a page's query; ignores an old one, as after a restart. */
export function readLocation(text: string): Location {
  const { time = Date.now(), ...place } = readRecord<Partial<Location>>(text) ?? {}
  return isRecent({ time }) ? { ...nowhere, ...place, time } : nowhere
}

function locationOf({ lon, lat, time }: LocatedPlace): Location {
  const [longitude, latitude] = rounded(gcj02_to_wgs84(lon, lat))
  return { longitude, latitude, time }
}

/**
 * Returns the device position while the page is shown: first the one from the page below, then the current one. Without
 * the permission or a fix, the lists show no distances.
 */
export function useMarketLocation(handedOver?: string) {
  const location = shallowRef(readLocation(handedOver ?? ''))
  const here = usePresentPlace()
  function follow(place?: LocatedPlace) {
    if (!place) return
    const [before, now] = [location.value, locationOf(place)]
    // Only a different position reloads the lists, not a new fix at the same one.
    const isSame = before.longitude === now.longitude && before.latitude === now.latitude
    if (isSame) before.time = now.time
    else location.value = now
  }
  watch(here, follow, { immediate: true })
  // Only the first page of the market asks for the permission, and only when it opens.
  if (handedOver === undefined) onMounted(askForPlace)
  return location
}

/**
 * Returns the position for a filter such as "10KM内"; without it, the server would treat every post as near. Returns
 * undefined if the device can't determine it; a toast tells the user, unless the page was left.
 */
export async function placeToMeasureFrom(known: Location) {
  if (known.latitude !== '' && isRecent(known)) return known
  const stillHere = rememberPage()
  const found = await loadingWhile('正在定位', askForPlace)
  if (found) return locationOf(found)
  if (stillHere()) toast('没能获取您的位置，请稍后再试')
  return undefined
}
