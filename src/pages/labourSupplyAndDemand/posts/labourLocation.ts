import { shallowRef } from 'vue'
import { loadingWhile } from '@/app/loadingWhile'
import { toast } from '@/app/messages'
import { readRecord } from '@/app/pageLink'
import { rememberPage } from '@/app/rememberPage'
import { askPermission } from '@/components/place/askPermission'
import { position } from '@/device/position'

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
  if (!(await askPermission('position'))) return nowhere
  const { lon: longitude, lat: latitude } = await position.get('wgs84')
  return { longitude, latitude }
}

/** Taken once. Without a permission or a fix the lists do without distances. */
export function useLocation() {
  const location = shallowRef(nowhere)
  locate().then((found) => (location.value = found), console.info)
  return location
}

/**
 * What "10KM内" is measured from: without it the server would take everything as near. Nothing when the device
 * can't tell; the user knows by then, unless he has left.
 */
export async function placeToMeasureFrom(known: Location) {
  if (known.latitude !== '') return known
  const stillHere = rememberPage()
  const found = await loadingWhile('正在定位', locate).catch(() => nowhere)
  if (found.latitude !== '') return found
  if (stillHere()) toast('没能获取您的位置，请稍后再试')
  return undefined
}
