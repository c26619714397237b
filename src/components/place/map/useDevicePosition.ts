import { computed, onMounted } from 'vue'
import { useUserStore } from '@/store/useUserStore'
import { gcj02ToWgs84 } from '@/utils/coordinates'
import { requestPosition } from '../requestPosition'

/**
 * Returns the device's position in WGS-84, as the centre of a map with `wgs84`. It is the last known position until a
 * new one has been determined; undefined if there is none.
 */
export function useDevicePosition() {
  const user = useUserStore()
  onMounted(requestPosition)
  return computed(() => {
    if (!user.location) return undefined
    const [longitude, latitude] = gcj02ToWgs84(user.location.lon, user.location.lat)
    return { longitude, latitude }
  })
}
