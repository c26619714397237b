import { onScopeDispose, type Ref, ref } from 'vue'
import { readServerClock, serverNow } from '@/api/client/serverClock'
import { onPageHide, onPageShow } from '@/app/pageHooks'

const serverTime = ref(serverNow())
const visibleCountdowns = new Set<symbol>()
let timer: ReturnType<typeof setInterval> | undefined

function tick() {
  serverTime.value = serverNow()
  void readServerClock()
}

/**
 * Returns the server's time, updated every second. All countdowns on the screen share one timer, which stops while none
 * is visible.
 */
export function useServerTime(): Readonly<Ref<number>> {
  const countdownKey = Symbol('countdown')
  const stopCountdown = () => {
    visibleCountdowns.delete(countdownKey)
    if (visibleCountdowns.size) return
    clearInterval(timer)
    timer = undefined
  }
  onPageShow(() => {
    visibleCountdowns.add(countdownKey)
    serverTime.value = serverNow()
    timer ??= setInterval(tick, 1000)
    void readServerClock()
  })
  onPageHide(stopCountdown)
  onScopeDispose(stopCountdown)
  return serverTime
}
