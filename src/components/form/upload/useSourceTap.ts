import { onUnmounted } from 'vue'
import { askPermission } from '../../place/askPermission'
import type { Source } from './chooseMedia'

/**
 * Returns a handler for taps on "album" or "camera". It waits half a second, so that the user sees the effect of the
 * tap, and then requests the permission.
 */
export function useSourceTap(onPermitted: (source: Source) => unknown) {
  let timer: ReturnType<typeof setTimeout> | undefined
  onUnmounted(() => clearTimeout(timer))
  return (source: Source) => {
    clearTimeout(timer)
    timer = setTimeout(
      () => void askPermission(source).then((isPermitted) => isPermitted && onPermitted(source)),
      500,
    )
  }
}
