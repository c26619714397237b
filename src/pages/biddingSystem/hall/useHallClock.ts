import { computed, onScopeDispose, ref, watch } from 'vue'
import { getBidding } from '@/api/trading/biddingCalls'
import { biddingState } from '@/components/market/trading/biddingRules'
import { formatRemainingTime, timeUntil } from '@/components/market/trading/countdown'
import { useServerTime } from '@/components/market/trading/useServerTime'
import { wait } from '@/utils/wait'
import type { RoomFrame } from './bidRoom'
import { type Delays, delaysOf, loadDelays } from './hallFacts'

/** Countdown to the end of a live bidding, which late bids postpone. `goesOn`: called if no message announced this. */
export function useHallClock(jpid: string, end: () => void, goesOn?: () => void) {
  const endsAt = ref('')
  const delays = ref<Delays>({ count: 0, text: '' })
  const now = useServerTime()
  const remaining = computed(() => timeUntil(endsAt.value, now.value))
  const isProlonged = computed(() => delays.value.count > 0)
  let isDisposed = false
  onScopeDispose(() => (isDisposed = true))

  function set(time: string | undefined, prolonged: Delays) {
    if (time) endsAt.value = time
    delays.value = prolonged
  }
  /** Applies a loaded end time, unless the room has sent a later one. */
  function prolong(time: string | undefined, prolonged: Delays) {
    if (timeUntil(time, 0) >= timeUntil(endsAt.value, 0)) set(time, prolonged)
  }
  function hear({ jssj, delayNums, delayTime }: NonNullable<RoomFrame['data']>) {
    const { count, text } = delays.value
    const newDelays = delaysOf(delayNums ?? count, delayTime ?? text)
    // Ignores a late message about an earlier extension: its end time is outdated.
    if (newDelays.count >= count) set(jssj, newDelays)
  }

  const isTimeUp = computed(() => !!endsAt.value && remaining.value <= 0)
  watch(isTimeUp, (up) => up && void checkIsOver())

  /**
   * Asks the server whether the bidding is over. The phone's clock may be wrong, or the message about a last-second
   * extension may be late or lost.
   */
  async function checkIsOver() {
    for (let asked = 1; ; asked++) {
      await wait(1500 * Math.min(asked, 4))
      if (isDisposed || !isTimeUp.value) return
      const { data } = (await getBidding(jpid).catch(() => undefined)) ?? {}
      if (!data) continue
      if (biddingState(data.jpzt) !== 'running') return end()
      if (timeUntil(data.jpjssj, now.value) <= 0) continue
      goesOn?.()
      prolong(data.jpjssj, (await loadDelays(jpid)) ?? delays.value)
      // On a slow network, the new end time may also have passed by now.
      if (remaining.value > 0) return
    }
  }

  return {
    left: computed(() => formatRemainingTime(remaining.value)),
    endsAt,
    delays,
    isProlonged,
    set,
    prolong,
    hear,
  }
}

export type HallClock = ReturnType<typeof useHallClock>
