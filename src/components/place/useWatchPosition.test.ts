import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import * as facility from '@/device/facility'
import { permissions } from '@/device/permissions'
import { position } from '@/device/position'
import { isPrecise, useWatchPosition } from './useWatchPosition'

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

test.each([
  ['android', 54, true],
  ['android', 55, false],
  ['ios', 99, true],
  ['ios', 100, false],
] as const)(
  'on %s a position with an accuracy of %s m is precise: %s',
  (platform, accuracy, counts) => {
    vi.spyOn(facility, 'platform').mockReturnValue(platform)
    expect(isPrecise({ lon: 0, lat: 0, altitude: null, accuracy, time: 0 })).toBe(counts)
  },
)

test('starts again once the permission is granted, and stops when the component is unmounted', async () => {
  vi.spyOn(console, 'info').mockImplementation(() => {})
  let granted = false
  const stop = vi.fn()
  const watch = vi.fn(async () => {
    if (!granted) throw new Error('refused')
    return stop
  })
  facility.fake(position, { watch })
  facility.fake(permissions, { isGranted: async () => granted })
  const page = mount({
    setup() {
      useWatchPosition(() => {})
      return () => null
    },
  })
  await vi.advanceTimersByTimeAsync(60_000)
  expect(watch).toHaveBeenCalledTimes(1)
  granted = true
  await vi.advanceTimersByTimeAsync(15_000)
  expect(watch).toHaveBeenCalledTimes(2)
  page.unmount()
  expect(stop).toHaveBeenCalled()
  expect(vi.getTimerCount()).toBe(0)
})
