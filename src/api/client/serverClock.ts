import { serverDate } from '@/device/serverDate'
import { appConfig } from './serverAddresses'
import { patience } from './transport'

/** How far the server's clock is ahead of the phone's, in ms; 0 until the server has told. */
let ahead = 0
let askedAt = -Infinity

/** Stays the same for as long as nobody sets the phone's clock, and the phone does not sleep. */
const phoneClock = () => Date.now() - performance.now()
let known = phoneClock()

/** What the clock of the server shows. Bids close by that one, however wrong the phone's may be. */
export const serverNow = () => Date.now() + ahead

/** `told`: the server's time; `at`: what the phone's clock showed then. */
function setServerClock(told: number, at = Date.now()) {
  // The time in a reply is whole seconds: a smaller difference says nothing.
  const difference = told - at
  ahead = Math.abs(difference) < 1500 ? 0 : difference
}

const often = 10 * 60 * 1000
const soon = 5000

/**
 * Compares the clocks. Countdowns call it all the time; it asks now and then, and whenever the phone's was
 * set: many are wrong until the network has told them the time. Without an answer, or where the server hides
 * its time, all stays as it is.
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
    // It was said half-way between question and answer, in the middle of its second.
    if (told) setServerClock(told + 500, (sent + Date.now()) / 2)
  } catch {
    // Without a network nothing was learnt.
    askedAt = performance.now() - often + soon
  }
}
