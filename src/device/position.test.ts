/*
 * Tests positions in a browser with a stubbed `navigator.geolocation`, which the plug-in's web
 * version calls. The stubbed fix has no timestamp; that works because outside iOS the time comes
 * from the clock, which the second test moves by hand.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { wgs84ToGcj02 } from '@/utils/coordinates'
import { isRecent, position } from './position'

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('returns a position in the requested coordinate system', async () => {
  const coords = { longitude: 112.5, latitude: 28.2, accuracy: 12, altitude: null }
  vi.stubGlobal('navigator', {
    geolocation: { getCurrentPosition: (found: (fix: object) => void) => found({ coords }) },
  })
  const [lon, lat] = wgs84ToGcj02(112.5, 28.2)
  // Makes sure that the conversion changes the value; otherwise the next check would also pass
  // without one.
  expect(lon).not.toBe(112.5)
  expect(await position.get('gcj02')).toMatchObject({ lon, lat, accuracy: 12, altitude: null })
  expect(await position.get('wgs84')).toMatchObject({ lon: 112.5, lat: 28.2 })
})

test('a position counts as recent for a few minutes, but never without a timestamp', async () => {
  vi.useFakeTimers()
  const coords = { longitude: 112.5, latitude: 28.2, accuracy: 12, altitude: null }
  vi.stubGlobal('navigator', {
    geolocation: { getCurrentPosition: (found: (fix: object) => void) => found({ coords }) },
  })
  const fix = await position.get('wgs84')
  vi.advanceTimersByTime(4 * 60_000)
  expect(isRecent(fix)).toBe(true)
  // Six minutes have now passed in total, which exceeds the limit of five.
  vi.advanceTimersByTime(2 * 60_000)
  expect(isRecent(fix)).toBe(false)
  // A missing time counts as 0, the year 1970.
  expect(isRecent({})).toBe(false)
})

test('throws an error if the device returns no position within 15 seconds', async () => {
  vi.useFakeTimers()
  vi.stubGlobal('navigator', { geolocation: { getCurrentPosition: () => {} } })
  // The handler is attached before the clock moves, so the rejection is never unhandled.
  const result = position.get('wgs84').catch(() => 'given up')
  await vi.advanceTimersByTimeAsync(15_000)
  expect(await result).toBe('given up')
})
