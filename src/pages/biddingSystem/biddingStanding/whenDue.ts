import { computed, onScopeDispose, watch } from 'vue'
import { usePage } from '@/app/pageHooks'
import { topPage } from '@/app/pageStack'
import { getMsUntil } from '@/components/market/trading/countdown'
import { useServerTime } from '@/components/market/trading/useServerTime'
import { wait } from '@/utils/wait'

/** Milliseconds to wait before each call: the server may open a bidding some seconds late. */
const retryDelaysMs = [1500, 10_000, 60_000]

/**
 * Calls `callback` when `time` is reached, and up to two more times until `time` returns another value. Skips calls
 * while another page is on top, which may need the network: this page reloads when it is shown again.
 */
export function runWhenDue(time: () => string | undefined, callback: () => Promise<unknown>) {
  const page = usePage()
  const now = useServerTime()
  const upcomingTime = computed(() => (getMsUntil(time(), now.value) > 0 ? time() : undefined))
  let isDisposed = false
  onScopeDispose(() => (isDisposed = true))

  watch(upcomingTime, async (_, dueTime) => {
    if (!dueTime) return
    for (const delayMs of retryDelaysMs) {
      await wait(delayMs)
      if (isDisposed || time() !== dueTime) return
      if (topPage.value === page) await callback()
    }
  })
}
