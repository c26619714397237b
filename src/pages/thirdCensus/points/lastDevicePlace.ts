import { pointOf } from '@/components/place/map/mapRecords'
import { isRecent, type LocatedPlace, position } from '@/device/position'
import { storage } from '@/device/storage'

/** Storage key of the position. The crop check stores its own fields under the same key. */
const storageKey = 'savePostion'

interface StoredPlace {
  jd: number
  wd: number
  time?: number
  /** County and nearest place, such as "漪邑县·枫坪村". */
  address?: string
}

/** Returns the surveyor's last stored position, WGS-84. It may be from an earlier day. */
export function getLastDevicePlace(): LocatedPlace | undefined {
  const { jd, wd, time, address } = storage.get<Partial<StoredPlace>>(storageKey) ?? {}
  const point = pointOf(jd, wd)
  return point && { lon: point[0], lat: point[1], time, address }
}

/** Returns the surveyor's last stored position, WGS-84, if it is recent. */
export function getRecentPlace() {
  const last = getLastDevicePlace()
  return isRecent(last) ? last : undefined
}

/** Returns the surveyor's recently stored or current position, WGS-84; undefined if the device can't provide it. */
export const locateSurveyor = async () => getRecentPlace() ?? findNewPosition()

/** Like `locateSurveyor`, but returns the stored position only if the device can't provide a new one. */
export async function findNewPosition() {
  const fix = await position.get('wgs84').catch(console.info)
  if (!fix) return getRecentPlace()
  storePlace(fix)
  return fix
}

export const storePlace = ({ lon: jd, lat: wd, time, address }: LocatedPlace) =>
  storage.set(storageKey, { jd, wd, time, address } satisfies StoredPlace)
