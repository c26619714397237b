import type { LocatedPlace } from '@/device/position'
import { wgs84ToGcj02 } from '@/utils/coordinates'
import { formatKilometres, getKilometresBetween } from '@/utils/distance'
import { knownPointOf } from './map/mapRecords'

/**
 * Returns a text with the distance between a record (WGS-84) and the user's position (GCJ-02, from
 * `useCurrentPosition`); empty if either is unknown.
 */
export function formatDistanceFromUser(
  { jd, wd }: { jd?: number | string; wd?: number | string },
  userPosition: LocatedPlace | undefined,
) {
  const recordPoint = knownPointOf({ jd, wd })
  if (!userPosition || !recordPoint) return ''
  const distanceKm = getKilometresBetween(
    [userPosition.lon, userPosition.lat],
    wgs84ToGcj02(...recordPoint),
  )
  return `距离你${formatKilometres(distanceKm)}公里`
}
