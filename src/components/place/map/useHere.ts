import { computed, onMounted } from 'vue'
import { useUserStore } from '@/store/useUserStore'
import { gcj02_to_wgs84 } from '@/utils/coordinates'
import { askForPlace } from '../askForPlace'

/**
 * Where the device is, in WGS-84: the centre of a map with `wgs84`. At first the place
 * of the last time; nothing while none is known.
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
