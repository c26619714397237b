import { computed, shallowRef } from 'vue'
import { loadingWhile } from '@/app/loadingWhile'
import { toast } from '@/app/messages'
import { rememberPage } from '@/app/rememberPage'
import { gcj02ToWgs84 } from '@/utils/coordinates'
import { requestPosition } from './requestPosition'

/**
 * Filters a list by distance from the device. `asked` holds the request parameters: once a distance is chosen, they
 * include the device's coordinates, in GCJ-02 unless `wgs84` is set.
 */
export function useDistanceFilter({ wgs84 = false } = {}) {
  const asked = shallowRef<{ distance: string; jd: number | ''; wd: number | '' }>({
    distance: '',
    jd: '',
    wd: '',
  })

  let latestRequestId = 0
  async function choose(distance: string) {
    const requestId = ++latestRequestId
    const isStillHere = rememberPage()
    if (!distance) return void (asked.value = { ...asked.value, distance })
    // Locates the device again: the known position may be from another day.
    const devicePosition = await loadingWhile('正在定位', requestPosition)
    // The user has changed the distance meanwhile.
    if (requestId !== latestRequestId) return
    // Without coordinates, the server would treat everything as near.
    if (!devicePosition) return isStillHere() ? toast('没能获取您的位置，请稍后再试') : undefined
    const [jd, wd] = wgs84
      ? gcj02ToWgs84(devicePosition.lon, devicePosition.lat)
      : [devicePosition.lon, devicePosition.lat]
    asked.value = { distance, jd, wd }
  }

  const distance = computed({
    get: () => asked.value.distance,
    set: (next) => void choose(next),
  })
  return { distanceParams: asked, distance }
}
