import { onScopeDispose, shallowRef, watch } from 'vue'
import { onPageHide, onPageShow } from '@/app/pageHooks'
import type { LocatedPlace } from '@/device/position'
import { kilometresBetween } from '@/utils/distance'
import { freshPlace, knownPlace } from './locateDevice'

/** Pause between two updates, in ms: after a failure, there is time for another before the position is outdated. */
const pause = 2 * 60_000

/** In kilometres. Users don't notice smaller differences. */
const step = 0.1

/**
 * Position of the user, GCJ-02, for a page that shows what is nearby. While the page is visible, it is updated every
 * few minutes; undefined if the phone can't determine it any more. It changes only if the user has moved, and never
 * asks for the permission.
 */
export function usePresentPlace() {
  const here = shallowRef<LocatedPlace>()
  function read() {
    const [before, now] = [here.value, knownPlace()]
    const moved =
      !before || !now || kilometresBetween([before.lon, before.lat], [now.lon, now.lat]) >= step
    if (moved) here.value = now
  }
  // Another component may have found it, for example a distance filter.
  watch(knownPlace, read, { immediate: true })

  let timer: ReturnType<typeof setTimeout> | undefined
  function look() {
    timer = setTimeout(look, pause)
    void freshPlace().then(read)
  }
  const rest = () => {
    clearTimeout(timer)
  }
  onPageShow(() => {
    rest()
    const age = Date.now() - (knownPlace()?.time ?? 0)
    if (age < pause) timer = setTimeout(look, pause - age)
    else look()
  })
  onPageHide(rest)
  onScopeDispose(rest)
  return here
}
