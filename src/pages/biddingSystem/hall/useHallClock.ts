import { computed, onScopeDispose, ref, watch } from 'vue'
import { getBidding } from '@/api/trading/biddingCalls'
import { getBiddingState } from '@/components/market/trading/biddingRules'
import { formatRemainingTime, getMsUntil } from '@/components/market/trading/countdown'
import { useServerTime } from '@/components/market/trading/useServerTime'
import { wait } from '@/utils/wait'
import type { RoomMessage } from './bidRoom'
import { type Extensions, loadExtensions, toExtensions } from './hallFacts'

/**
 * Countdown to the end of a live bidding, which late bids may extend. `onMissedExtension` is called if the room's
 * message about an extension hasn't arrived.
 */
export function useHallClock(jpid: string, onEnd: () => void, onMissedExtension?: () => void) {
  const endsAt = ref('')
  const extensions = ref<Extensions>({ count: 0, text: '' })
  const now = useServerTime()
  const remainingMs = computed(() => getMsUntil(endsAt.value, now.value))
  const isExtended = computed(() => extensions.value.count > 0)
  let isDisposed = false
  onScopeDispose(() => (isDisposed = true))

  function setEndTime(time: string | undefined, newExtensions: Extensions) {
    if (time) endsAt.value = time
    extensions.value = newExtensions
  }
  /** Applies a loaded end time, unless the room has sent a later one. */
  function applyLoadedEndTime(time: string | undefined, newExtensions: Extensions) {
    if (getMsUntil(time, 0) >= getMsUntil(endsAt.value, 0)) setEndTime(time, newExtensions)
  }
  function handleMessage({ jssj, delayNums, delayTime }: NonNullable<RoomMessage['data']>) {
    const { count, text } = extensions.value
    const receivedExtensions = toExtensions(delayNums ?? count, delayTime ?? text)
    // Ignores a late message about an earlier extension: its end time is outdated.
    if (receivedExtensions.count >= count) setEndTime(jssj, receivedExtensions)
  }

  const isTimeUp = computed(() => !!endsAt.value && remainingMs.value <= 0)
  watch(isTimeUp, (up) => up && void checkIsOver())

  /**
   * Asks the server whether the bidding is over. The phone's clock may be wrong, or the message about a last-second
   * extension may be late or lost.
   */
  async function checkIsOver() {
    for (let attempt = 1; ; attempt++) {
      await wait(1500 * Math.min(attempt, 4))
      if (isDisposed || !isTimeUp.value) return
      const { data } = (await getBidding(jpid).catch(() => undefined)) ?? {}
      if (!data) continue
      if (getBiddingState(data.jpzt) !== 'running') return onEnd()
      if (getMsUntil(data.jpjssj, now.value) <= 0) continue
      onMissedExtension?.()
      applyLoadedEndTime(data.jpjssj, (await loadExtensions(jpid)) ?? extensions.value)
      // On a slow network, the new end time may also have passed by now.
      if (remainingMs.value > 0) return
    }
  }

  return {
    remainingTime: computed(() => formatRemainingTime(remainingMs.value)),
    endsAt,
    extensions,
    isExtended,
    setEndTime,
    applyLoadedEndTime,
    handleMessage,
  }
}

export type HallClock = ReturnType<typeof useHallClock>
