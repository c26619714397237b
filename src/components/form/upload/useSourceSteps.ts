import { onUnmounted } from 'vue'
import { askPermission } from '../../place/askPermission'
import type { Source } from './chooseMedia'

/** What follows a tap on a source: a moment in which the tap is seen, then the permission. */
export function useSourceSteps(goOn: (source: Source) => unknown) {
  let timer: ReturnType<typeof setTimeout> | undefined
  onUnmounted(() => clearTimeout(timer))
  return (source: Source) => {
    clearTimeout(timer)
    timer = setTimeout(() => void askPermission(source).then((may) => may && goOn(source)), 500)
  }
}
