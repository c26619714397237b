import { reactive, watch } from 'vue'
import { useHeading } from '@/components/form/upload/useHeading'
import type { Degrees } from '@/components/place/map/mapRecords'
import { isPrecise, useWatchPosition } from '@/components/place/useWatchPosition'
import { isRecent } from '@/device/position'
import { storage } from '@/device/storage'

/** Position in WGS-84; empty strings until it is known. */
export interface CheckerPosition {
  longitude: number | ''
  latitude: number | ''
  /** Time of the position, in ms. */
  time?: number
}

/** Checker's last position and the phone's heading. */
export interface LivePlace extends CheckerPosition {
  direction: number | ''
}

/** The soil census writes its own fields under the same key. */
const key = 'savePostion'

/** Returns the last precise fix, even from an earlier day: a map may show it. */
export function lastFix(): CheckerPosition {
  const { longitude = '', latitude = '', time } = storage.get<Partial<LivePlace>>(key) ?? {}
  return { longitude, latitude, time }
}

/** Point whose coordinates may be strings, as in a query. */
export type Point = Record<'longitude' | 'latitude', Degrees>

export const isKnown = ({ longitude, latitude }: Point) => longitude !== '' && latitude !== ''

/**
 * Returns the checker's position for all reports and records. The last stored fix only bridges a short gap in
 * reception.
 */
export const getRecentPosition = (place?: CheckerPosition): CheckerPosition =>
  [place, lastFix()].find(isRecent) ?? { longitude: '', latitude: '' }

/** Returns the phone's position and heading. The same object is updated while the component is mounted. */
export function useLivePlace() {
  const place = reactive<LivePlace>({ longitude: '', latitude: '', direction: '' })
  const heading = useHeading()
  watch(heading, (degrees) => (place.direction = degrees ?? ''))
  useWatchPosition((fix) => {
    if (!isPrecise(fix)) return
    place.longitude = fix.lon
    place.latitude = fix.lat
    place.time = fix.time
    storage.set(key, place)
  })
  return place
}
