import { serverDate } from '@/device/serverDate'
import { appConfig } from './serverAddresses'
import { patience } from './transport'

/** How far the server's clock is ahead of the phone's, in ms; 0 until the server has told. */
let ahead = 0
let askedAt = -Infinity

/** Changes only when somebody sets the phone's clock, or the phone has slept. */
const phoneClock = () => Date.now() - performance.now()
let known = phoneClock()

/** The server's time. Bids close by it, even if the phone's clock is wrong. */
export const serverNow = () => Date.now() + ahead

/** `told`: the server's time; `at`: what the phone's clock showed then. */
function setServerClock(told: number, at = Date.now()) {
  // The server tells whole seconds, so a smaller difference means nothing.
  const difference = told - at
  ahead = Math.abs(difference) < 1500 ? 0 : difference
}

const often = 10 * 60 * 1000
const soon = 5000

/**
 * Compares the two clocks. Countdowns call it all the time, but it asks the server only now and then, and whenever
 * the phone's clock was set: many phones get the right time only once they have a network. Without an answer nothing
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
