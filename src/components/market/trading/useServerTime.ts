import { onScopeDispose, type Ref, ref } from 'vue'
import { readServerClock, serverNow } from '@/api/client/serverClock'
import { onPageHide, onPageShow } from '@/app/pageHooks'

const now = ref(serverNow())
const watchers = new Set<symbol>()
let timer: ReturnType<typeof setInterval> | undefined

function tick() {
  now.value = serverNow()
  void readServerClock()
}

/**
 * The server's time, updated every second. All countdowns on the screen share this clock, which stops while none is
 * visible.
 */
export function useServerTime(): Readonly<Ref<number>> {
  const watcher = Symbol('countdown')
  const stop = () => {
    watchers.delete(watcher)
    if (watchers.size) return
    clearInterval(timer)
    timer = undefined
  }
  onPageShow(() => {
    watchers.add(watcher)
    now.value = serverNow()
    timer ??= setInterval(tick, 1000)
    void readServerClock()
  })
  onPageHide(stop)
  onScopeDispose(stop)
  return now
}
