import { serverDate } from '@/device/serverDate'
import { appConfig } from './serverAddresses'
import { patience } from './transport'

/** Milliseconds by which the server's clock is ahead of the phone's; 0 until known. */
let ahead = 0
let askedAt = -Infinity

/** Changes only if the phone's clock is set, or after the phone was asleep. */
const phoneClock = () => Date.now() - performance.now()
let known = phoneClock()

/** Returns the server's time. Bidding closes by it, even if the phone's clock is wrong. */
export const serverNow = () => Date.now() + ahead

/** `told`: the server's time; `at`: what the phone's clock showed then. */
function setServerClock(told: number, at = Date.now()) {
  // The server sends whole seconds, so a smaller difference means nothing.
  const difference = told - at
  ahead = Math.abs(difference) < 1500 ? 0 : difference
}

const often = 10 * 60 * 1000
const soon = 5000

/**
 * Compares the two clocks. Countdowns call this constantly, but it sends a request only every ten minutes, and after
 * the phone's clock was set: many phones get the correct time only once they have a network. Without a reply nothing
 * changes.
 */
export async function readServerClock() {
  const wasSet = Math.abs(phoneClock() - known) > 1500
  if (!wasSet && performance.now() - askedAt < often) return
  known = phoneClock()
  askedAt = performance.now()
  const sent = Date.now()
  const address = `${appConfig.baseUrl.dev}/base/api/sys/dict/list?dictType=`
  try {
    const told = Date.parse((await serverDate.read(address, patience)) ?? '')
    // The server read its clock about half-way through the request, and cut the time to whole seconds.
    if (told) setServerClock(told + 500, (sent + Date.now()) / 2)
  } catch {
    // Without an answer, ask again soon.
    askedAt = performance.now() - often + soon
  }
}
