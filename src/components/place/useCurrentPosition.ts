import { onScopeDispose, shallowRef, watch } from 'vue'
import { onPageHide, onPageShow } from '@/app/pageHooks'
import type { LocatedPlace } from '@/device/position'
import { kilometresBetween } from '@/utils/distance'
import { getNewPosition, getRecentPosition } from './locateDevice'

/** Update interval in ms. After a failed update, there is time for another before the position is outdated. */
const updateIntervalMs = 2 * 60_000

/** In kilometres. Users don't notice smaller differences. */
const minDistanceKm = 0.1

/**
 * Position of the user, GCJ-02, for a page that shows what is nearby. While the page is visible, it is updated every
 * few minutes; undefined if the phone can't determine it any more. It changes only if the user has moved, and never
 * asks for the permission.
 */
export function useCurrentPosition() {
  const here = shallowRef<LocatedPlace>()
  function updatePosition() {
    const [before, now] = [here.value, getRecentPosition()]
    const moved =
      !before ||
      !now ||
      kilometresBetween([before.lon, before.lat], [now.lon, now.lat]) >= minDistanceKm
    if (moved) here.value = now
  }
  // Also uses positions found elsewhere, such as by a distance filter.
  watch(getRecentPosition, updatePosition, { immediate: true })

  let timer: ReturnType<typeof setTimeout> | undefined
  function locateAgain() {
    timer = setTimeout(locateAgain, updateIntervalMs)
    void getNewPosition().then(updatePosition)
  }
  const stopTimer = () => {
    clearTimeout(timer)
  }
  onPageShow(() => {
    stopTimer()
    const age = Date.now() - (getRecentPosition()?.time ?? 0)
    if (age < updateIntervalMs) timer = setTimeout(locateAgain, updateIntervalMs - age)
    else locateAgain()
  })
  onPageHide(stopTimer)
  onScopeDispose(stopTimer)
  return here
}
