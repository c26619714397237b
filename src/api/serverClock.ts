import { appConfig } from './config'
import { patience } from './transport'

/** How far the server's clock is ahead of the phone's, in ms; 0 until the server has told. */
let ahead = 0
let askedAt = -Infinity

/** What the clock of the server shows. Bids close by that one, however wrong the phone's may be. */
export const serverNow = () => Date.now() + ahead

/** `told`: the server's time; `at`: what the phone's clock showed then. */
export function setServerClock(told: number, at = Date.now()) {
  // The time in a reply is whole seconds: a smaller difference says nothing.
  const difference = told - at
  ahead = Math.abs(difference) < 1500 ? 0 : difference
}

const often = 10 * 60 * 1000

/** Compares the clocks, now and then. Without an answer, or where it hides its time, all stays as it is. */
export async function readServerClock() {
  if (performance.now() - askedAt < often) return
  askedAt = performance.now()
  const sent = Date.now()
  const address = `${appConfig.baseUrl.dev}/base/api/sys/dict/list?dictType=`
  const end = new AbortController()
  const timer = setTimeout(() => end.abort(), patience)
  const reply = await fetch(address, {
    method: 'HEAD',
    cache: 'no-store',
    signal: end.signal,
  }).catch(() => undefined)
  clearTimeout(timer)
  // Without a network nothing was learnt: the next countdown asks again.
  if (!reply) askedAt = -Infinity
  const told = Date.parse(reply?.headers.get('Date') ?? '')
  // It was said half-way between question and answer, in the middle of its second.
  if (told) setServerClock(told + 500, (sent + Date.now()) / 2)
}
