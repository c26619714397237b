import { reactive, watch } from 'vue'
import { useHeading } from '@/components/form/upload/useHeading'
import type { Degrees } from '@/components/place/map/mapRecords'
import { isPrecise, useFixes } from '@/components/place/useFixes'
import { isRecent } from '@/device/position'
import { storage } from '@/device/storage'

/** WGS-84; empty texts until it is known. */
export interface Stand {
  longitude: number | ''
  latitude: number | ''
  /** When the checker stood there, in ms. */
  time?: number
}

/** Where the checker was last, and where his phone points. */
export interface LivePlace extends Stand {
  direction: number | ''
}

/** The soil census writes its own fields under the same key. */
const key = 'savePostion'

/** The last good fix, also of an earlier day: a map may show it. */
export function lastFix(): Stand {
  const { longitude = '', latitude = '', time } = storage.get<Partial<LivePlace>>(key) ?? {}
  return { longitude, latitude, time }
}

/** Coordinates in a query are texts. */
export type Point = Record<'longitude' | 'latitude', Degrees>

export const isKnown = ({ longitude, latitude }: Point) => longitude !== '' && latitude !== ''

/** Where the checker stands, for all that he reports and records. The last fix bridges a gap in reception, no more. */
export const standOf = (place?: Stand): Stand =>
  [place, lastFix()].find(isRecent) ?? { longitude: '', latitude: '' }

/** Follows the phone while the component lives. The record stays one and the same. */
export function useLivePlace() {
  const place = reactive<LivePlace>({ longitude: '', latitude: '', direction: '' })
  const heading = useHeading()
  watch(heading, (degrees) => (place.direction = degrees ?? ''))
  useFixes((fix) => {
    if (!isPrecise(fix)) return
    place.longitude = fix.lon
    place.latitude = fix.lat
    place.time = fix.time
    storage.set(key, place)
  })
  return place
}
