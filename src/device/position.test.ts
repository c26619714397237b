import { expect, test, vi } from 'vitest'
import { wgs84_to_gcj02 } from '@/utils/coordinates'
import { position } from './position'

test('a fix comes in the system that is asked for', async () => {
  const coords = { longitude: 112.5, latitude: 28.2, accuracy: 12, altitude: null }
  vi.stubGlobal('navigator', {
    geolocation: { getCurrentPosition: (found: (fix: object) => void) => found({ coords }) },
  })
  const [lon, lat] = wgs84_to_gcj02(112.5, 28.2)
  expect(lon).not.toBe(112.5)
  expect(await position.get('gcj02')).toEqual({ lon, lat, accuracy: 12, altitude: null })
  expect(await position.get('wgs84')).toMatchObject({ lon: 112.5, lat: 28.2 })
  vi.unstubAllGlobals()
})
