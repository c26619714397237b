import { computed, onScopeDispose, watch } from 'vue'
import { timeUntil } from '@/components/market/trading/countdown'
import { useServerTime } from '@/components/market/trading/useServerTime'
import { wait } from '@/utils/wait'

/** Milliseconds to wait before each try: the server may open a bidding some seconds late. */
const pauses = [1500, 10_000, 60_000]

/** Calls `act` when `time` has passed, and again up to twice until the server sends another time. */
export function whenDue(time: () => string | undefined, act: () => Promise<unknown>) {
  const now = useServerTime()
  const ahead = computed(() => (timeUntil(time(), now.value) > 0 ? time() : undefined))
  let isGone = false
  onScopeDispose(() => (isGone = true))

  watch(ahead, async (_, due) => {
    if (!due) return
    for (const pause of pauses) {
      await wait(pause)
      if (isGone || time() !== due) return
      await act()
    }
  })
}
