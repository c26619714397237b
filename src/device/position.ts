import type { Position as Fix, PositionOptions } from '@capacitor/geolocation'
import { wgs84_to_gcj02 } from '@/utils/coordinates'
import { inTime } from '@/utils/inTime'
import { facility, platform } from './facility'
import { PermissionRefused, permissions } from './permissions'

type CoordinateSystem = 'wgs84' | 'gcj02'

export interface Position {
  lon: number
  lat: number
  /** Radius in metres. */
  accuracy: number
  /** In metres; null where the device knows none. */
  altitude: number | null
  /** When the device was there, in ms. */
  time: number
}

/**
 * A place where the device was, with the address there. Another point is another place: nothing keeps the address and
 * takes a new point. Of an old place only the point may be known.
 */
export interface LocatedPlace extends Partial<Position> {
  lon: number
  lat: number
  address?: string
}

/** As long as a gap in reception may last, in ms. */
const recently = 5 * 60_000

/**
 * Whether the device was there within the last minutes. An older place may open a map; nothing is stored, printed or
 * told of it as the user's own.
 */
export const isRecent = <Place extends Pick<LocatedPlace, 'time'>>(
  place: Place | undefined,
): place is Place => Math.abs(Date.now() - (place?.time ?? 0)) < recently

/** Some phones never answer. In ms. */
const patience = 15_000

interface PositionFacility {
  /** One fresh fix. Fails without a permission and when none comes within some seconds. */
  get: (system: CoordinateSystem) => Promise<Position>
  /** Tells each fix until the returned function runs. */
  watch: (system: CoordinateSystem, listener: (position: Position) => void) => Promise<() => void>
}

function positionOf({ coords, timestamp }: Fix, system: CoordinateSystem): Position {
  const { longitude, latitude, accuracy, altitude } = coords
  const [lon, lat] =
    system === 'gcj02' ? wgs84_to_gcj02(longitude, latitude) : [longitude, latitude]
  // An iPhone begins with the place that it remembers. Elsewhere a fix is new, but its clock may be the satellites'.
  const time = platform() === 'ios' ? timestamp : Date.now()
  return { lon, lat, accuracy, altitude, time }
}

async function locate(options: () => Promise<PositionOptions>): Promise<PositionFacility> {
  const { Geolocation } = await import('@capacitor/geolocation')
  return {
    async get(system) {
      const fix = await inTime(Geolocation.getCurrentPosition(await options()), patience)
      if (!fix) throw new Error('The device did not tell its position')
      return positionOf(fix, system)
    },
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
