import { computed, onMounted } from 'vue'
import { useUserStore } from '@/store/useUserStore'
import { gcj02_to_wgs84 } from '@/utils/coordinates'
import { askForPlace } from '../askForPlace'

/**
 * Position of the device in WGS-84, as the centre of a map with `wgs84`. Starts with the last known position; undefined
 * if there is none.
 */
export function useHere() {
  const user = useUserStore()
  onMounted(askForPlace)
  return computed(() => {
    if (!user.location) return undefined
    const [longitude, latitude] = gcj02_to_wgs84(user.location.lon, user.location.lat)
    return { longitude, latitude }
  })
}
