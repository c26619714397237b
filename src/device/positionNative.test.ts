/*
 * Tests watching a position on an iPhone with a mocked plug-in. The test plays the device by
 * calling the callback that was last passed to `watchPosition`.
 */
import { Capacitor } from '@capacitor/core'
import { expect, test, vi } from 'vitest'
import { fake } from './facility'
import { permissions } from './permissions'
import { position } from './position'

type Callback = (fix: object | null, error?: object) => void
const watchPosition = vi.hoisted(() => vi.fn((_: object, _callback: Callback) => 'id'))
vi.mock('@capacitor/geolocation', () => ({
  Geolocation: {
    watchPosition,
    clearWatch: vi.fn(),
    checkPermissions: async () => ({ location: 'granted' }),
  },
}))

test('on an iPhone, watching the position continues after a timeout, until it is stopped', async () => {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true)
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('ios')
  // Grants the permission without loading the real permission plug-ins.
  fake(permissions, { request: async () => true })
  const listener = vi.fn()
  const stop = await position.watch('wgs84', listener)
  // Looks up the callback at each call, so after a restart it reaches the new watch.
  const timeOut = () => watchPosition.mock.lastCall![1](null, { code: 'OS-PLUG-GLOC-0010' })
  timeOut()
  const coords = { longitude: 112.5, latitude: 28.2, accuracy: 900, altitude: null }
  watchPosition.mock.lastCall![1]({ coords, timestamp: 1 })
  expect(listener).toHaveBeenCalledOnce()
  stop()
  timeOut()
  // One call at the start and one after the first timeout. The timeout after `stop` starts no
  // third watch.
  expect(watchPosition).toHaveBeenCalledTimes(2)
})
