import { onScopeDispose } from 'vue'
import { wait } from '@/utils/wait'

/**
 * Throttles `callback`. The first call runs it immediately; calls during that run or the pause after it are merged into
 * one more run. The pause lasts `minPauseMs` or as long as the run took, whichever is longer, to leave bandwidth for
 * bids.
 */
export function useThrottledCall(callback: () => unknown, minPauseMs = 1000) {
  let isBusy = false
  let isPending = false
  let isDisposed = false
  onScopeDispose(() => (isDisposed = true))

  return async function callThrottled() {
    isPending = true
    if (isBusy) return
    isBusy = true
    while (isPending && !isDisposed) {
      isPending = false
      const startedAt = performance.now()
      await callback()
      await wait(Math.max(minPauseMs, performance.now() - startedAt))
    }
    isBusy = false
  }
}
