/*
 * Checks the accuracy limits of `isPrecise` and the restart behaviour of `useWatchPosition`. Fake
 * timers drive both the clock and the 15-second retry interval, so minutes of waiting pass at
 * once. The tests count calls of a faked `position.watch` to see when the search is begun again.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import * as facility from '@/device/facility'
import { permissions } from '@/device/permissions'
import { position } from '@/device/position'
import { isPrecise, useWatchPosition } from './useWatchPosition'

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

// The limits are exclusive: 54 passes below 55 on Android, and 99 below 100 on iOS.
test.each([
  ['android', 54, true],
  ['android', 55, false],
  ['ios', 99, true],
  ['ios', 100, false],
] as const)(
  'on %s, a position with an accuracy of %s m counts as precise: %s',
  (platform, accuracy, expected) => {
    vi.spyOn(facility, 'platform').mockReturnValue(platform)
    expect(isPrecise({ lon: 0, lat: 0, altitude: null, accuracy, time: 0 })).toBe(expected)
  },
)

test('gives the device minutes to find satellites, unless it reports an error', async () => {
  let reportError = () => {}
  const watch = vi.fn<typeof position.watch>(async (_system, _listener, onError) => {
    // Keeps the error callback, so that the test can decide when the device reports a failure.
    reportError = onError!
    return () => {}
  })
  facility.fake(position, { watch })
  facility.fake(permissions, { isGranted: async () => true })
  const page = mount({
    setup() {
      useWatchPosition(() => {})
      return () => null
    },
  })
  // After 120 s without a fix the search is still under its limit of 180 s, so none of the retry
  // ticks restarts it.
  await vi.advanceTimersByTimeAsync(2 * 60_000)
  expect(watch).toHaveBeenCalledTimes(1)
  // An error ends the searching state, so the shorter limit of 15 s applies. The next tick, at 135
  // s, starts the second watch.
  reportError()
  await vi.advanceTimersByTimeAsync(15_000)
  expect(watch).toHaveBeenCalledTimes(2)
  page.unmount()
})

test('retries once the permission is granted, and stops when the component is unmounted', async () => {
  vi.spyOn(console, 'info').mockImplementation(() => {})
  let isGranted = false
  const stop = vi.fn()
  const watch = vi.fn(async () => {
    if (!isGranted) throw new Error('refused')
    return stop
  })
  facility.fake(position, { watch })
  facility.fake(permissions, { isGranted: async () => isGranted })
  const page = mount({
    setup() {
      useWatchPosition(() => {})
      return () => null
    },
  })
  // The first start fails. Later ticks find the permission missing and don't call `watch`, so the
  // count stays at 1 for the whole minute.
  await vi.advanceTimersByTimeAsync(60_000)
  expect(watch).toHaveBeenCalledTimes(1)
  isGranted = true
  await vi.advanceTimersByTimeAsync(15_000)
  expect(watch).toHaveBeenCalledTimes(2)
  page.unmount()
  expect(stop).toHaveBeenCalled()
  // A remaining interval would keep checking the permission after the component is gone.
  expect(vi.getTimerCount()).toBe(0)
})
