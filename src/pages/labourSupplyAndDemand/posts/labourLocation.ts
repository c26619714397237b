import { shallowRef } from 'vue'
import { loadingWhile } from '@/app/loadingWhile'
import { toast } from '@/app/messages'
import { readRecord } from '@/app/pageLink'
import { rememberPage } from '@/app/rememberPage'
import { askForPlace } from '@/components/place/askForPlace'
import { rounded } from '@/components/place/map/mapRecords'
import { gcj02_to_wgs84 } from '@/utils/coordinates'

/** Where the device is, WGS-84, as the package's pages hand it on in their query. */
export interface Location {
  longitude: number | ''
  latitude: number | ''
}

export const nowhere: Location = { longitude: '', latitude: '' }

/** What the server computes distances from. */
export const askedFrom = ({ longitude: jd, latitude: wd }: Location) => ({ jd, wd })

export const readLocation = (text: string): Location => ({
  ...nowhere,
  ...readRecord<Partial<Location>>(text),
})

async function locate(): Promise<Location> {
  const here = await askForPlace()
  if (!here) return nowhere
  const [longitude, latitude] = rounded(gcj02_to_wgs84(here.lon, here.lat))
  return { longitude, latitude }
}

/** Taken once. Without a permission or a fix the lists do without distances. */
export function useMarketLocation() {
  const location = shallowRef(nowhere)
  void locate().then((found) => (location.value = found))
  return location
}

/**
 * What "10KM内" is measured from: without it the server would take everything as near. Nothing when the device
 * can't tell; the user knows by then, unless he has left.
 */
export async function placeToMeasureFrom(known: Location) {
  if (known.latitude !== '') return known
  const stillHere = rememberPage()
  const found = await loadingWhile('正在定位', locate)
  if (found.latitude !== '') return found
  if (stillHere()) toast('没能获取您的位置，请稍后再试')
  return undefined
}
