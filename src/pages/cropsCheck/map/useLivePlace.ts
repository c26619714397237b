import { reactive, watch } from 'vue'
import { confirm, toast } from '@/app/messages'
import { refused } from '@/app/outcome'
import { useHeading } from '@/components/form/upload/useHeading'
import type { Degrees } from '@/components/place/map/mapRecords'
import { isPrecise, useFixes } from '@/components/place/useFixes'
import { isRecent } from '@/device/position'
import { storage } from '@/device/storage'

/** WGS-84; empty texts until it is known. */
interface Stand {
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
type Point = Record<'longitude' | 'latitude', Degrees>

export const isKnown = ({ longitude, latitude }: Point) => longitude !== '' && latitude !== ''

/** Where the checker stands, for all that he reports and records. The last fix bridges a gap in reception, no more. */
export const standOf = (place?: Stand): Stand =>
  [place, lastFix()].find(isRecent) ?? { longitude: '', latitude: '' }

/** Says when a form opens that nobody knows its place: what it sends would have none. */
export function tellUnknownStand(place?: Stand) {
  if (!isKnown(standOf(place))) toast('经纬度坐标缺失')
}

/**
 * Asks before a record is saved that lies nowhere: where the checker sees the sky, the phone knows its place soon.
 * Answers the refusal of whoever rather waits for that.
 */
export async function refusalToRecordAt(stand: Point) {
  if (isKnown(stand)) return undefined
  const title = '手机还没有定位'
  const saves = await confirm({
    title,
    content: '现在保存，记录里就没有位置。到开阔的地方等一会儿，再保存就有了。',
    confirmText: '仍然保存',
    cancelText: '先不保存',
  })
  return saves ? undefined : refused(title, { isShown: true })
}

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
