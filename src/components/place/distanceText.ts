import type { LocatedPlace } from '@/device/position'
import { wgs84ToGcj02 } from '@/utils/coordinates'
import { kilometresBetween, kilometreText } from '@/utils/distance'
import { pointOf } from './map/mapRecords'

/**
 * Returns the distance between a record (WGS-84) and the position from `useCurrentPosition`; empty if either is unknown.
 */
export function distanceText(
  { jd, wd }: { jd?: number | string; wd?: number | string },
  userPosition: LocatedPlace | undefined,
) {
  const recordPoint = pointOf(jd, wd)
  if (!userPosition || !recordPoint) return ''
  const distanceKm = kilometresBetween(
    [userPosition.lon, userPosition.lat],
    wgs84ToGcj02(...recordPoint),
  )
  return `距离你${kilometreText(distanceKm)}公里`
}
