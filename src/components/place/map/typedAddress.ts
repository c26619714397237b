import { settings } from '@/settings'
import type { LonLat } from '@/utils/coordinates'
import { getKilometresBetween } from '@/utils/distance'
import { type Coordinates, knownPointOf, pointOf } from './mapRecords'

/** Returns the regions, such as 漪邑县 or 枫坪村, that are in this address but not in the previous one. */
export const findNewRegions = (address: string, previousAddress: string) =>
  // 超市, 小区 and 市场 aren't regions.
  (address.match(/[^省市县区乡镇村]+[^省市县区乡镇村超小][省市县区乡镇村](?!场)/g) ?? []).filter(
    (name) => !previousAddress.includes(name),
  )

/** Whether any region is a county or larger. Village names alone are ambiguous. */
export const includeCounty = (regions: string[]) => regions.some((name) => /[省市县]$/.test(name))

/**
 * Whether the geocoder's position should replace the previous one. Nearby, the previous one is more exact. Far away,
 * the geocoder is reliable only if the address names its county.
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
