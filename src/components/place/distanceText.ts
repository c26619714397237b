import { wgs84_to_gcj02 } from '@/utils/coordinates'
import { kilometresBetween, kilometreText } from '@/utils/distance'
import { knownPlace } from './locateDevice'
import { pointOf } from './map/mapRecords'

/** How far away a record lies (WGS-84); nothing while either place is unknown. */
export function distanceText({ jd, wd }: { jd?: number | string; wd?: number | string }) {
  const here = knownPlace()
  const there = pointOf(jd, wd)
  if (!here || !there) return ''
  const away = kilometresBetween([here.lon, here.lat], wgs84_to_gcj02(...there))
  return `距离你${kilometreText(away)}公里`
}
