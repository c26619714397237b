import { pointOf } from '@/components/place/map/mapRecords'
import { storage } from '@/device/storage'

/** Where the device was last, WGS-84. */
export interface DevicePlace {
  jd: number
  wd: number
  /** The county and what is near: "漪邑县·枫坪村". */
  address?: string
}

/** The crop check writes its own fields under the same key. */
const key = 'savePostion'

export function lastDevicePlace(): DevicePlace | undefined {
  const { jd, wd, address } = storage.get<Partial<DevicePlace>>(key) ?? {}
  const point = pointOf(jd, wd)
  return point && { jd: point[0], wd: point[1], address }
}

export const keepPlace = (place: DevicePlace) => storage.set(key, place)
