import { shallowRef } from 'vue'
import { readRecord } from '@/app/link'
import { askPermission } from '@/components/permission/askPermission'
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

/** Taken once. Without a permission or a fix the lists do without distances. */
export function useLocation() {
  const location = shallowRef(nowhere)
  async function locate() {
    if (!(await askPermission('position'))) return
    const { lon: longitude, lat: latitude } = await position.get('wgs84')
    location.value = { longitude, latitude }
  }
  locate().catch(console.info)
  return location
}
