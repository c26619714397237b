import { getLocationByAddress } from '@/api/place/geocoding'
import type { StreetAddress } from '@/components/place/region/regionAddress'
import { homeNames } from './applicantAddress'

/** Where an address lies, WGS-84: the whole one, or else its county. Nothing where neither is known. */
export async function placeOf(home: StreetAddress) {
  const { province, city, area } = home
  for (const address of [homeNames(home).join(''), province + city + area]) {
    if (!address) continue
    const reply = await getLocationByAddress(address).catch(console.warn)
    const found = reply?.data?.location
    if (found) return { longitude: found.lon, latitude: found.lat, label: area || city || province }
  }
  return undefined
}
