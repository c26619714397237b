import type { Position as Fix, PositionOptions } from '@capacitor/geolocation'
import { wgs84ToGcj02 } from '@/utils/coordinates'
import { withTimeout } from '@/utils/withTimeout'
import { facility, platform } from './facility'
import { PermissionRefused, permissions } from './permissions'

type CoordinateSystem = 'wgs84' | 'gcj02'

export interface Position {
  lon: number
  lat: number
  /** Radius in metres. */
  accuracy: number
  /** In metres; null if the device doesn't know it. */
  altitude: number | null
  /** Time of the fix, in ms. */
  time: number
}

/**
 * Device position with its address. For another point, create a new object: never replace only the coordinates. An old
 * place may have only these.
 */
export interface LocatedPlace extends Partial<Position> {
  lon: number
  lat: number
  address?: string
}

/** Maximum age of a recent position, in ms. Covers gaps in reception. */
const maxAgeMs = 5 * 60_000

/**
 * Whether the position is only minutes old. An older one may only be used to open a map: never store, print or show it
 * as the user's position.
 */
export const isRecent = <Place extends Pick<LocatedPlace, 'time'>>(
  place: Place | undefined,
): place is Place => Math.abs(Date.now() - (place?.time ?? 0)) < maxAgeMs

/** Timeout in ms, as some phones never answer. */
const timeoutMs = 15_000

interface PositionFacility {
  /** Returns one fresh fix. Throws without a permission, and if no fix comes within some seconds. */
  get: (system: CoordinateSystem) => Promise<Position>
  /** Reports each fix until the returned function is called. */
  watch: (system: CoordinateSystem, listener: (position: Position) => void) => Promise<() => void>
}

function positionOf({ coords, timestamp }: Fix, system: CoordinateSystem): Position {
  const { longitude, latitude, accuracy, altitude } = coords
  const [lon, lat] = system === 'gcj02' ? wgs84ToGcj02(longitude, latitude) : [longitude, latitude]
  // An iPhone may first return a cached position, so its timestamp counts. Elsewhere a fix is new, but may have the
  // satellites' time.
  const time = platform() === 'ios' ? timestamp : Date.now()
  return { lon, lat, accuracy, altitude, time }
}

async function createFacility(options: () => Promise<PositionOptions>): Promise<PositionFacility> {
  const { Geolocation } = await import('@capacitor/geolocation')
  return {
    async get(system) {
      const fix = await withTimeout(Geolocation.getCurrentPosition(await options()), timeoutMs)
      if (!fix) throw new Error('The device did not tell its position')
      return positionOf(fix, system)
    },
    async watch(system, listener) {
      const intervalOptions = { interval: 1000, minimumUpdateInterval: 1000 }
      const id = await Geolocation.watchPosition(
        { ...(await options()), ...intervalOptions },
        (fix) => {
          if (fix) listener(positionOf(fix, system))
        },
      )
      return () => void Geolocation.clearWatch({ id })
    },
  }
}

export const position = facility<PositionFacility>({
  native: () =>
    createFacility(async () => {
      if (!(await permissions.request('position'))) throw new PermissionRefused('position')
      const { Geolocation } = await import('@capacitor/geolocation')
      // A precise request would prompt users again if they allow only an approximate position.
      const { location } = await Geolocation.checkPermissions()
      return { enableHighAccuracy: location === 'granted' }
    }),
  browser: () => createFacility(async () => ({ enableHighAccuracy: true })),
})
