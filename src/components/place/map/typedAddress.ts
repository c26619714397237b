import { settings } from '@/settings'
import type { LonLat } from '@/utils/coordinates'
import { getKilometresBetween } from '@/utils/distance'
import { type Coordinates, knownPointOf, pointOf } from './mapRecords'

/** Returns the regions that an address names, such as 漪邑县 or 枫坪村, but the previous address doesn't. */
export const findNewRegions = (address: string, previousAddress: string) =>
  // 超市, 小区 and 市场 only end or begin like a region.
  (address.match(/[^省市县区乡镇村]+[^省市县区乡镇村超小][省市县区乡镇村](?!场)/g) ?? []).filter(
    (name) => !previousAddress.includes(name),
  )

/** Whether a region is a county or larger. Thousands of villages have the same name. */
export const includeCounty = (regions: string[]) => regions.some((name) => /[省市县]$/.test(name))

/**
 * Whether the position that the geocoder has found for an address replaces the previous one, which is more exact if it
 * is nearby. The geocoder searches the whole country: far away, only an address with its county is reliable.
 */
export function isBetterPosition(
  found: LonLat,
  regions: string[],
  previous: Coordinates,
  fallbackCentre: Coordinates = {},
) {
  const previousPoint = knownPointOf(previous)
  const { longitude, latitude } = settings.unknownPlace
  const km = getKilometresBetween(
    found,
    previousPoint ?? pointOf(fallbackCentre.jd, fallbackCentre.wd) ?? [longitude, latitude],
  )
  return (!previousPoint || km > 5) && (km < 100 || includeCounty(regions))
}
