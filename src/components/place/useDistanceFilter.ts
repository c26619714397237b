import { computed, shallowRef } from 'vue'
import { loadingWhile } from '@/app/loadingWhile'
import { toast } from '@/app/messages'
import { rememberPage } from '@/app/rememberPage'
import { gcj02ToWgs84 } from '@/utils/coordinates'
import { requestPosition } from './requestPosition'

/**
 * Filters a list by distance from the device. `distance` is the user's choice, once the position is known.
 * `distanceParams` holds the request parameters: the distance with the device's coordinates, in GCJ-02 unless `wgs84`
 * is set.
 */
export function useDistanceFilter({ wgs84 = false } = {}) {
  const distanceParams = shallowRef<{ distance: string; jd: number | ''; wd: number | '' }>({
    distance: '',
    jd: '',
    wd: '',
  })

  let latestRequestId = 0
  async function setDistance(distance: string) {
    const requestId = ++latestRequestId
    const isStillHere = rememberPage()
    if (!distance) return void (distanceParams.value = { ...distanceParams.value, distance })
    // Determines a new position, because the stored one may be from another day.
    const devicePosition = await loadingWhile('正在定位', requestPosition)
    // The user has changed the distance meanwhile.
    if (requestId !== latestRequestId) return
    // Without coordinates, the filter isn't changed: the server would treat every record as near.
    if (!devicePosition) return isStillHere() ? toast('没能获取您的位置，请稍后再试') : undefined
    const [jd, wd] = wgs84
      ? gcj02ToWgs84(devicePosition.lon, devicePosition.lat)
      : [devicePosition.lon, devicePosition.lat]
    distanceParams.value = { distance, jd, wd }
  }

  const distance = computed({
    get: () => distanceParams.value.distance,
    set: (next) => void setDistance(next),
  })
  return { distanceParams, distance }
}
