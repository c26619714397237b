import { onUnmounted, type Ref, ref } from 'vue'
import { toast } from '@/app/messages'
import type { PlotCheckMapMethods } from '@/components/place/map/hosted/hostedMapMethods'
import { isKnown, lastFix, type LivePlace } from './useLivePlace'

/** Shows the checker on the hosted map, once or continuously. */
export function useFollowing(map: Readonly<Ref<PlotCheckMapMethods | null>>, place: LivePlace) {
  const following = ref(false)
  let timer: ReturnType<typeof setInterval> | undefined
  onUnmounted(() => clearInterval(timer))

  function startMarkerUpdates() {
    clearInterval(timer)
    timer = setInterval(() => {
      const { longitude, latitude, direction } = place
      if (!isKnown(place)) return
      // Without coordinates, the map only rotates the marker.
      if (following.value) map.value?.showUser(longitude, latitude, direction, true)
      else map.value?.showUser(undefined, undefined, direction, false)
    }, 200)
  }

  /** Last stored position. It is only shown on the map: records must contain the current one. */
  let rememberedFix: ReturnType<typeof lastFix> | undefined

  function recentre() {
    const shownPosition = isKnown(place) ? place : rememberedFix
    if (!shownPosition) {
      const last = lastFix()
      // This position may be far away, so only a second tap shows it.
      if (isKnown(last)) rememberedFix = last
      return toast(rememberedFix ? '还没有定位，再点一次显示上次的位置' : '正在定位，请稍候')
    }
    map.value?.showUser(shownPosition.longitude, shownPosition.latitude, place.direction || 0, true)
    if (!following.value) startMarkerUpdates()
  }

  function toggle() {
    if (!isKnown(place)) return toast('正在定位，请稍候')
    following.value = !following.value
    startMarkerUpdates()
  }

  return { following, recentre, toggle }
}
