/*
 * Checks the text of a remaining time, the distance to a recorded time, and the clock behind both
 * when the phone's own is wrong.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { computed } from 'vue'
import { readServerClock, serverNow } from '@/api/client/serverClock'
import { formatRemainingTime, getMsUntil } from './countdown'

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test.each([
  [((3 * 24 + 5) * 3600 + 7 * 60 + 9) * 1000 + 800, '3天05:07:09'],
  [0, '0天00:00:00'],
  [-5000, '0天00:00:00'],
])('formats a remaining time of %d ms', (milliseconds, text) => {
  const { days, clock } = formatRemainingTime(milliseconds)
  expect(days + clock).toBe(text)
})

test('returns the milliseconds until a time, or 0 if it is missing or invalid', () => {
  expect([getMsUntil('', 5), getMsUntil(undefined, 5), getMsUntil('待定', 5)]).toEqual([0, 0, 0])
  // Months count from 0, so this is 1 March, 04:00 UTC: noon at UTC+8, the zone in which the text
  // below has to be read.
  const noon = Date.UTC(2025, 2, 1, 4)
  expect(getMsUntil('2025-03-01 12:00:01', noon)).toBe(1000)
})

test('the countdown uses the server’s time if the phone’s clock is wrong, also after it is corrected', async () => {
  vi.useFakeTimers({ now: 1_000_000_000_000 })
  const serverDate = new Date(1_000_000_600_000).toUTCString()
  vi.stubGlobal('fetch', async () => new Response('', { headers: { Date: serverDate } }))
  const now = computed(serverNow)
  // Reading the value here caches it, so the next expectation holds only if a new server reading
  // invalidates the computed.
  expect(now.value).toBe(1_000_000_000_000)
  await readServerClock()
  // The Date header carries whole seconds; the expected time lies half a second into that second.
  expect(now.value).toBe(1_000_000_600_500)

  vi.setSystemTime(1_000_000_600_000)
  await readServerClock()
  expect(now.value).toBe(1_000_000_600_000)
})
