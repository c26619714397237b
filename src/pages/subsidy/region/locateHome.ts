import { getLocationByAddress } from '@/api/place/geocoding'
import { namesOf, type RegionPath } from '@/components/place/region/regionPath'

/** Returns the WGS-84 coordinates of a home region, or else of its county; undefined if neither is found. */
export async function locateHome(homeRegion: RegionPath) {
  const names = namesOf(homeRegion)
  const countyNames = names.slice(0, 3)
  for (const address of [names.join(''), countyNames.join('')]) {
    if (!address) continue
    const reply = await getLocationByAddress(address).catch(console.warn)
    const homeLocation = reply?.data?.location
    if (homeLocation)
      return {
        longitude: homeLocation.lon,
        latitude: homeLocation.lat,
        label: countyNames.at(-1) ?? '',
      }
  }
  return undefined
}
