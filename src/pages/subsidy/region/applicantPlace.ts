import { getLocationByAddress } from '@/api/place/geocoding'
import { namesOf, type RegionPath } from '@/components/place/region/regionPath'

/** Returns the coordinates of an address, WGS-84, or else those of its county. Undefined if neither is found. */
export async function locateHome(home: RegionPath) {
  const names = namesOf(home)
  const county = names.slice(0, 3)
  for (const address of [names.join(''), county.join('')]) {
    if (!address) continue
    const reply = await getLocationByAddress(address).catch(console.warn)
    const homeLocation = reply?.data?.location
    if (homeLocation)
      return { longitude: homeLocation.lon, latitude: homeLocation.lat, label: county.at(-1) ?? '' }
  }
  return undefined
}
