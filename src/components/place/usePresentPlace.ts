import { onScopeDispose, shallowRef, watch } from 'vue'
import { onPageHide, onPageShow } from '@/app/pageHooks'
import type { LocatedPlace } from '@/device/position'
import { kilometresBetween } from '@/utils/distance'
import { freshPlace, knownPlace } from './locateDevice'

/** Between two looks, in ms: one that fails leaves time for another before the place counts as old. */
const pause = 2 * 60_000

/** In kilometres. Nobody reads a smaller difference. */
const step = 0.1

/**
 * Where the user is, GCJ-02, for a page that tells what is near him. While the page shows, his place is taken anew
 * every few minutes; once the phone can't tell any more, there is none. It changes only where he has moved, and asks
 * him nothing.
 */
export function usePresentPlace() {
  const here = shallowRef<LocatedPlace>()
  function read() {
    const [before, now] = [here.value, knownPlace()]
    const moved =
      !before || !now || kilometresBetween([before.lon, before.lat], [now.lon, now.lat]) >= step
    if (moved) here.value = now
  }
  // Somebody else on the page may have found it: a filter by distance, say.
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
