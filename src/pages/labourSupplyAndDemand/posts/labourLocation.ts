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

/** Where the device is, WGS-84, as the package's pages hand it on in their query. */
export interface Location {
  longitude: number | ''
  latitude: number | ''
  /** When it was there, in ms. */
  time?: number
}

export const nowhere: Location = { longitude: '', latitude: '' }

/** What the server computes distances from. */
export const askedFrom = ({ longitude: jd, latitude: wd }: Location) => ({ jd, wd })

/** Of a page's query. After a restart it may be a place of another day. */
export function readLocation(text: string): Location {
  const { time = Date.now(), ...place } = readRecord<Partial<Location>>(text) ?? {}
  return isRecent({ time }) ? { ...nowhere, ...place, time } : nowhere
}

function locationOf({ lon, lat, time }: LocatedPlace): Location {
  const [longitude, latitude] = rounded(gcj02_to_wgs84(lon, lat))
  return { longitude, latitude, time }
}

/**
 * Where the device is while the page is shown: as the page below has handed it over, and then where the user goes.
 * Without a permission or a fix the lists do without distances.
 */
export function useMarketLocation(handedOver?: string) {
  const location = shallowRef(readLocation(handedOver ?? ''))
  const here = usePresentPlace()
  function follow(place?: LocatedPlace) {
    if (!place) return
    const [before, now] = [location.value, locationOf(place)]
    // The lists load anew for another place, not for another look at the same one.
    const isSame = before.longitude === now.longitude && before.latitude === now.latitude
    if (isSame) before.time = now.time
    else location.value = now
  }
  watch(here, follow, { immediate: true })
  // Only the first page of the market asks the user to allow it, and only as it opens.
  if (handedOver === undefined) onMounted(askForPlace)
  return location
}

/**
 * What "10KM内" is measured from: without it the server would take everything as near. Nothing when the device
 * can't tell; the user knows by then, unless he has left.
 */
export async function placeToMeasureFrom(known: Location) {
  if (known.latitude !== '' && isRecent(known)) return known
  const stillHere = rememberPage()
  const found = await loadingWhile('正在定位', askForPlace)
  if (found) return locationOf(found)
  if (stillHere()) toast('没能获取您的位置，请稍后再试')
  return undefined
}
