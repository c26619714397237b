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
  /** Time of the position, as a timestamp in ms. */
  time?: number
}

/** Checker's last position and the phone's heading. */
export interface LivePlace extends CheckerPosition {
  direction: number | ''
}

/** Storage key of the position. The soil census stores its own fields under the same key. */
const storageKey = 'savePostion'

/** Returns the last precise position of the phone, even from an earlier day; empty strings if none is stored. */
export function getStoredFix(): CheckerPosition {
  const { longitude = '', latitude = '', time } = storage.get<Partial<LivePlace>>(storageKey) ?? {}
  return { longitude, latitude, time }
}

/** Coordinates that may be strings, for example from a query. */
export type Point = Record<'longitude' | 'latitude', Degrees>

export const isKnown = ({ longitude, latitude }: Point) => longitude !== '' && latitude !== ''

/**
 * Returns the position for reports and records: `place` or the stored one, if it is at most five minutes old, otherwise
 * empty strings. The stored one is for a page that was opened during a short gap in reception.
 */
export const getRecentPosition = (place?: CheckerPosition): CheckerPosition =>
  [place, getStoredFix()].find(isRecent) ?? { longitude: '', latitude: '' }

/** Returns the phone's position and heading, in an object that is updated while the component is mounted. */
export function useLivePlace() {
  const place = reactive<LivePlace>({ longitude: '', latitude: '', direction: '' })
  const heading = useHeading()
  watch(heading, (degrees) => (place.direction = degrees ?? ''))
  useWatchPosition((fix) => {
    if (!isPrecise(fix)) return
    place.longitude = fix.lon
    place.latitude = fix.lat
    place.time = fix.time
    storage.set(storageKey, place)
  })
  return place
}
