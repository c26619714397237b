import { computed, onScopeDispose, watch } from 'vue'
import { getMsUntil } from '@/components/market/trading/countdown'
import { useServerTime } from '@/components/market/trading/useServerTime'
import { wait } from '@/utils/wait'

/** Milliseconds to wait before each call: the server may open a bidding some seconds late. */
const retryDelaysMs = [1500, 10_000, 60_000]

/** Calls `callback` when `time` is reached, and then up to two more times until the time has changed. */
export function runWhenDue(time: () => string | undefined, callback: () => Promise<unknown>) {
  const now = useServerTime()
  const upcomingTime = computed(() => (getMsUntil(time(), now.value) > 0 ? time() : undefined))
  let isDisposed = false
  onScopeDispose(() => (isDisposed = true))

  watch(upcomingTime, async (_, dueTime) => {
    if (!dueTime) return
    for (const delayMs of retryDelaysMs) {
      await wait(delayMs)
      if (isDisposed || time() !== dueTime) return
      await callback()
    }
  })
}
