import { onUnmounted } from 'vue'
import { askPermission } from '../../place/askPermission'
import type { Source } from './chooseMedia'

/** Handles a tap on a source: waits half a second so that the user sees the tap, then requests the permission. */
export function useSourceSteps(onPermitted: (source: Source) => unknown) {
  let timer: ReturnType<typeof setTimeout> | undefined
  onUnmounted(() => clearTimeout(timer))
  return (source: Source) => {
    clearTimeout(timer)
    timer = setTimeout(
      () => void askPermission(source).then((may) => may && onPermitted(source)),
      500,
    )
  }
}
