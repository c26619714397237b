import type { LocatedPlace } from '@/device/position'
import { wgs84_to_gcj02 } from '@/utils/coordinates'
import { kilometresBetween, kilometreText } from '@/utils/distance'
import { pointOf } from './map/mapRecords'

/**
 * Returns the distance between a record (WGS-84) and the position from `usePresentPlace`; empty if either is unknown.
 */
export function distanceText(
  { jd, wd }: { jd?: number | string; wd?: number | string },
  here: LocatedPlace | undefined,
) {
  const there = pointOf(jd, wd)
  if (!here || !there) return ''
  const away = kilometresBetween([here.lon, here.lat], wgs84_to_gcj02(...there))
  return `距离你${kilometreText(away)}公里`
}
