import { onScopeDispose } from 'vue'
import { wait } from '@/utils/wait'

/**
 * Throttles `act`. The first call runs it immediately; calls during that run or the pause after it are merged into one
 * more run. The pause lasts `rest` ms or as long as the run took, whichever is longer, to leave bandwidth for bids.
 */
export function useThrottledCall(act: () => unknown, rest = 1000) {
  let isBusy = false
  let isPending = false
  let isDisposed = false
  onScopeDispose(() => (isDisposed = true))

  return async function follow() {
    isPending = true
    if (isBusy) return
    isBusy = true
    while (isPending && !isDisposed) {
      isPending = false
      const startedAt = performance.now()
      await act()
      await wait(Math.max(rest, performance.now() - startedAt))
    }
    isBusy = false
  }
}
