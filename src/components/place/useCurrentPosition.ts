import { onScopeDispose, shallowRef, watch } from 'vue'
import { onPageHide, onPageShow } from '@/app/pageHooks'
import type { LocatedPlace } from '@/device/position'
import { getKilometresBetween } from '@/utils/distance'
import { getNewPosition, getRecentPosition } from './locateDevice'

/** Short enough that after one failed update, the next one comes before the position is outdated. */
const updateIntervalMs = 2 * 60_000

/** Smaller movements are ignored: users don't notice the difference. */
const minMovementKm = 0.1

/**
 * Returns the user's position (GCJ-02) for a page that shows distances; undefined if unknown. It is updated every few
 * minutes while the page is visible, but changes only if the user has moved. Never asks for the permission.
 */
export function useCurrentPosition() {
  const currentPosition = shallowRef<LocatedPlace>()
  function updatePosition() {
    const [before, now] = [currentPosition.value, getRecentPosition()]
    const hasMoved =
      !before ||
      !now ||
      getKilometresBetween([before.lon, before.lat], [now.lon, now.lat]) >= minMovementKm
    if (hasMoved) currentPosition.value = now
  }
  // Also uses new positions that other functions have stored, such as the distance filter.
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
    const ageMs = Date.now() - (getRecentPosition()?.time ?? 0)
    if (ageMs < updateIntervalMs) timer = setTimeout(locateAgain, updateIntervalMs - ageMs)
    else locateAgain()
  })
  onPageHide(stopTimer)
  onScopeDispose(stopTimer)
  return currentPosition
}
