import { computed, onScopeDispose, watch } from 'vue'
import { timeUntil } from '@/components/market/trading/countdown'
import { useServerTime } from '@/components/market/trading/useServerTime'
import { wait } from '@/utils/wait'

/** Milliseconds to wait before each try: the server may open a bidding some seconds late. */
const retryDelaysMs = [1500, 10_000, 60_000]

/** Calls `act` once `time` has passed, then up to twice more until the server sends a new time. */
export function whenDue(time: () => string | undefined, act: () => Promise<unknown>) {
  const now = useServerTime()
  const upcomingTime = computed(() => (timeUntil(time(), now.value) > 0 ? time() : undefined))
  let isDisposed = false
  onScopeDispose(() => (isDisposed = true))

  watch(upcomingTime, async (_, due) => {
    if (!due) return
    for (const pause of retryDelaysMs) {
      await wait(pause)
      if (isDisposed || time() !== due) return
      await act()
    }
  })
}
