import { onUnmounted, type Ref, ref } from 'vue'
import { toast } from '@/app/messages'
import type { PlotCheckMapMethods } from '@/components/place/map/hosted/hostedMapMethods'
import { isKnown, lastFix, type LivePlace } from './useLivePlace'

/** Shows the checker on the hosted map, once or continuously. */
export function useFollowing(map: Readonly<Ref<PlotCheckMapMethods | null>>, place: LivePlace) {
  const following = ref(false)
  let timer: ReturnType<typeof setInterval> | undefined
  onUnmounted(() => clearInterval(timer))

  function keepShowing() {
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
  let remembered: ReturnType<typeof lastFix> | undefined

  function recentre() {
    const shown = isKnown(place) ? place : remembered
    if (!shown) {
      const last = lastFix()
      // It may be far away, so the map moves there only after a second tap.
      if (isKnown(last)) remembered = last
      return toast(remembered ? '还没有定位，再点一次显示上次的位置' : '正在定位，请稍候')
    }
    map.value?.showUser(shown.longitude, shown.latitude, place.direction || 0, true)
    if (!following.value) keepShowing()
  }

  function toggle() {
    if (!isKnown(place)) return toast('正在定位，请稍候')
    following.value = !following.value
    keepShowing()
  }

  return { following, recentre, toggle }
}
