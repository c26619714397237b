import { getAddressByLocation } from '@/api/place/geocoding'
import type { LonLat } from '@/utils/coordinates'

/**
 * Returns the regions, such as 漪邑县 or 枫坪村, that are in this address but not in the previous one. Some aren't regions:
 * "大棚区" in "大棚区3号".
 */
export const findNewRegions = (address: string, previousAddress: string) =>
  // 超市, 小区, 市场, 村口 and 县道 are too common to look them up.
  (
    address.match(/[^省市县区乡镇村]+[^省市县区乡镇村超小][省市县区乡镇村](?![场口道])/g) ?? []
  ).filter((name) => !previousAddress.includes(name))

/** Returns the names of the regions that contain a GCJ-02 position, from the province down to the county or town. */
async function getRegionNames([longitude, latitude]: LonLat, withTown: boolean) {
  const { addressComponent } = await getAddressByLocation(longitude, latitude)
  const { province, city, county, town } = addressComponent ?? {}
  return [province, city, county, withTown && town].filter((name) => !!name) as string[]
}

/**
 * Whether an address names a region of the found position that doesn't contain the previous one. Many towns have the
 * same name, so the name of a town only counts nearby. The positions are GCJ-02.
 */
export async function isInNamedRegion(
  address: string,
  found: LonLat,
  previous: LonLat | undefined,
  isNearby: boolean,
) {
  const [names, previousNames] = await Promise.all([
    getRegionNames(found, isNearby),
    previous && getRegionNames(previous, isNearby),
  ])
  return names.some((name) => address.includes(name) && !previousNames?.includes(name))
}
