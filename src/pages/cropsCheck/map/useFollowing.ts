import { onUnmounted, type Ref, ref } from 'vue'
import { toast } from '@/app/messages'
import type { PlotCheckMapMethods } from '@/components/place/map/hosted/hostedMapMethods'
import { getStoredFix, isKnown, type LivePlace } from './useLivePlace'

/** Shows the checker's position on the hosted map, once or continuously. */
export function useFollowing(map: Readonly<Ref<PlotCheckMapMethods | null>>, place: LivePlace) {
  const isFollowing = ref(false)
  let timer: ReturnType<typeof setInterval> | undefined
  onUnmounted(() => clearInterval(timer))

  function startMarkerUpdates() {
    clearInterval(timer)
    timer = setInterval(() => {
      const { longitude, latitude } = place
      const direction = place.direction || 0
      if (!isKnown(place)) return
      // Without coordinates, the map only rotates the marker.
      if (isFollowing.value) map.value?.showUser(longitude, latitude, direction, true)
      else map.value?.showUser(undefined, undefined, direction, false)
    }, 200)
  }

  /** Stored position, possibly outdated. It is only shown on the map: records need a recent one. */
  let storedFix: ReturnType<typeof getStoredFix> | undefined

  function recentre() {
    const shownPosition = isKnown(place) ? place : storedFix
    if (!shownPosition) {
      const last = getStoredFix()
      // This position may be far away, so only a second tap shows it.
      if (isKnown(last)) storedFix = last
      return toast(storedFix ? '还没有定位，再点一次显示上次的位置' : '正在定位，请稍候')
    }
    map.value?.showUser(shownPosition.longitude, shownPosition.latitude, place.direction || 0, true)
    if (!isFollowing.value) startMarkerUpdates()
  }

  function toggleFollowing() {
    if (!isKnown(place)) return toast('正在定位，请稍候')
    isFollowing.value = !isFollowing.value
    startMarkerUpdates()
  }

  return { isFollowing, recentre, toggleFollowing }
}
