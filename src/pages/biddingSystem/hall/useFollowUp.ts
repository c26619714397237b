import { onScopeDispose } from 'vue'
import { wait } from '@/utils/wait'

/**
 * Does something after news: at once after the first, and once more for all that came meanwhile. In between it rests,
 * at least as long as it took: a slow line has to carry the bids themselves, too.
 */
export function useFollowUp(act: () => unknown, rest = 1000) {
  let isBusy = false
  let hasNews = false
  let isGone = false
  onScopeDispose(() => (isGone = true))

  return async function follow() {
    hasNews = true
    if (isBusy) return
    isBusy = true
    while (hasNews && !isGone) {
      hasNews = false
      const begun = performance.now()
      await act()
      await wait(Math.max(rest, performance.now() - begun))
    }
    isBusy = false
  }
}
