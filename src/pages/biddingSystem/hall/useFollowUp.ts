import { onScopeDispose } from 'vue'
import { wait } from '@/utils/wait'

/**
 * Throttles `act`. The first call runs it at once; all calls during that run and the pause after it cause one more run.
 * The pause lasts `rest` ms, or as long as the run took, to leave a slow network free for the bids.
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
