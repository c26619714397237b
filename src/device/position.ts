import type { Position as Fix, PositionOptions } from '@capacitor/geolocation'
import { wgs84_to_gcj02 } from '@/utils/coordinates'
import { facility } from './facility'
import { PermissionRefused, permissions } from './permissions'

export type CoordinateSystem = 'wgs84' | 'gcj02'

export interface Position {
  lon: number
  lat: number
  /** Radius in metres. */
  accuracy: number
  /** In metres; null where the device knows none. */
  altitude: number | null
}

interface PositionFacility {
  /** One fresh fix. Fails without a permission and when none comes within 10 seconds. */
  get: (system: CoordinateSystem) => Promise<Position>
  /** Tells each fix until the returned function runs. */
  watch: (system: CoordinateSystem, listener: (position: Position) => void) => Promise<() => void>
}

function positionOf({ coords }: Fix, system: CoordinateSystem): Position {
  const { longitude, latitude, accuracy, altitude } = coords
  const [lon, lat] =
    system === 'gcj02' ? wgs84_to_gcj02(longitude, latitude) : [longitude, latitude]
  return { lon, lat, accuracy, altitude }
}

async function locate(options: () => Promise<PositionOptions>): Promise<PositionFacility> {
  const { Geolocation } = await import('@capacitor/geolocation')
  return {
    get: async (system) =>
      positionOf(await Geolocation.getCurrentPosition(await options()), system),
    async watch(system, listener) {
      const every = { interval: 1000, minimumUpdateInterval: 1000 }
      const id = await Geolocation.watchPosition({ ...(await options()), ...every }, (fix) => {
        if (fix) listener(positionOf(fix, system))
      })
      return () => void Geolocation.clearWatch({ id })
    },
  }
}

export const position = facility<PositionFacility>({
  native: () =>
    locate(async () => {
      if (!(await permissions.request('position'))) throw new PermissionRefused('position')
      const { Geolocation } = await import('@capacitor/geolocation')
      // Who allows a rough position only would be asked anew at each precise request.
      const { location } = await Geolocation.checkPermissions()
      return { enableHighAccuracy: location === 'granted' }
    }),
  browser: () => locate(async () => ({ enableHighAccuracy: true })),
})
