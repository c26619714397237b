import { reactive, watch } from 'vue'
import { useHeading } from '@/components/form/upload/useHeading'
import { isPrecise, useFixes } from '@/components/place/useFixes'
import { storage } from '@/device/storage'

/** Where the checker stands, WGS-84, and where his phone points; empty texts until that is known. */
export interface LivePlace {
  longitude: number | ''
  latitude: number | ''
  direction: number | ''
}

/** The soil census writes its own fields under the same key. */
const key = 'savePostion'

/** The last good fix, also of an earlier day; empty texts without one. */
export function lastFix(): Pick<LivePlace, 'longitude' | 'latitude'> {
  const { longitude = '', latitude = '' } = storage.get<Partial<LivePlace>>(key) ?? {}
  return longitude === '' || latitude === ''
    ? { longitude: '', latitude: '' }
    : { longitude, latitude }
}

export const isKnown = ({ longitude, latitude }: Pick<LivePlace, 'longitude' | 'latitude'>) =>
  longitude !== '' && latitude !== ''

/** Follows the phone while the component lives. The record stays one and the same. */
export function useLivePlace() {
  const place = reactive<LivePlace>({ longitude: '', latitude: '', direction: '' })
  const heading = useHeading()
  watch(heading, (degrees) => (place.direction = degrees ?? ''))
  useFixes((fix) => {
    if (!isPrecise(fix)) return
    place.longitude = fix.lon
    place.latitude = fix.lat
    storage.set(key, place)
  })
  return place
}
