import { shallowRef } from 'vue'
import { serverDate } from '@/device/serverDate'
import { appConfig } from './serverAddresses'
import { responseTimeoutMs } from './transport'

/** Milliseconds by which the server's clock is ahead of the phone's; 0 until known. */
const clockOffsetMs = shallowRef(0)
let lastRequestAt = -Infinity

/** Returns when the app started, by the phone's clock. The result changes if the clock is set or the phone sleeps. */
const getAppStartTime = () => Date.now() - performance.now()
let lastAppStartTime = getAppStartTime()

/** Returns the server's time, which decides when bidding closes; the phone's time until the server's is known. */
export const serverNow = () => Date.now() + clockOffsetMs.value

/** `phoneTime`: time on the phone's clock when the server's clock showed `serverTime`. */
function setServerClock(serverTime: number, phoneTime = Date.now()) {
  // The server sends whole seconds, so a smaller difference means nothing.
  const difference = serverTime - phoneTime
  clockOffsetMs.value = Math.abs(difference) < 1500 ? 0 : difference
}

const checkIntervalMs = 10 * 60 * 1000
const retryDelayMs = 5000

/**
 * Compares the phone's clock with the server's. Countdowns call this constantly, but it usually sends a request only
 * every ten minutes. If the phone's clock was set, it sends one at once: many phones correct it when they go online.
 */
export async function readServerClock() {
  const hasClockJumped = Math.abs(getAppStartTime() - lastAppStartTime) > 1500
  if (!hasClockJumped && performance.now() - lastRequestAt < checkIntervalMs) return
  lastAppStartTime = getAppStartTime()
  lastRequestAt = performance.now()
  const sentAt = Date.now()
  const url = `${appConfig.baseUrl.dev}/base/api/sys/dict/treeList?dictType=`
  try {
    const serverTime = Date.parse((await serverDate.read(url, responseTimeoutMs)) ?? '')
    // The server reads its clock about half-way through the request, and cuts off 0 to 999 ms: 500 on average.
    if (serverTime) setServerClock(serverTime + 500, (sentAt + Date.now()) / 2)
  } catch {
    // After a failed request, allows the next one after `retryDelayMs` instead of the full interval.
    lastRequestAt = performance.now() - checkIntervalMs + retryDelayMs
  }
}
