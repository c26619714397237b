import { serverDate } from '@/device/serverDate'
import { appConfig } from './serverAddresses'
import { responseTimeoutMs } from './transport'

/** Milliseconds by which the server's clock is ahead of the phone's; 0 until known. */
let clockOffsetMs = 0
let lastRequestAt = -Infinity

/** Changes only if the phone's clock is set, or after the phone was asleep. */
const phoneClock = () => Date.now() - performance.now()
let lastPhoneClock = phoneClock()

/** Returns the server's time. Bidding closes by it, even if the phone's clock is wrong. */
export const serverNow = () => Date.now() + clockOffsetMs

/** `receivedTime`: the server's time; `phoneTime`: what the phone's clock showed then. */
function setServerClock(serverTime: number, phoneTime = Date.now()) {
  // The server sends whole seconds, so a smaller difference means nothing.
  const difference = serverTime - phoneTime
  clockOffsetMs = Math.abs(difference) < 1500 ? 0 : difference
}

const checkIntervalMs = 10 * 60 * 1000
const retryDelayMs = 5000

/**
 * Compares the phone's clock with the server's. Countdowns call this constantly, but it sends a request only every ten
 * minutes, or after the phone's clock was set: many phones do that only once online. Without a reply nothing changes.
 */
export async function readServerClock() {
  const wasSet = Math.abs(phoneClock() - lastPhoneClock) > 1500
  if (!wasSet && performance.now() - lastRequestAt < checkIntervalMs) return
  lastPhoneClock = phoneClock()
  lastRequestAt = performance.now()
  const sentAt = Date.now()
  const address = `${appConfig.baseUrl.dev}/base/api/sys/dict/list?dictType=`
  try {
    const receivedTime = Date.parse((await serverDate.read(address, responseTimeoutMs)) ?? '')
    // The server read its clock about half-way through the request, and truncated it to seconds.
    if (receivedTime) setServerClock(receivedTime + 500, (sentAt + Date.now()) / 2)
  } catch {
    // Without a reply, retry soon.
    lastRequestAt = performance.now() - checkIntervalMs + retryDelayMs
  }
}
