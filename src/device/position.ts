import type { Position as PositionFix, PositionOptions } from '@capacitor/geolocation'
import { wgs84ToGcj02 } from '@/utils/coordinates'
import { withTimeout } from '@/utils/withTimeout'
import { facility, platform } from './facility'
import { PermissionRefused, permissions } from './permissions'

type CoordinateSystem = 'wgs84' | 'gcj02'

export interface Position {
  lon: number
  lat: number
  /** Possible error, in metres. */
  accuracy: number
  /** In metres; null if unknown. */
  altitude: number | null
  /** Time when the position was determined, as a timestamp in ms. */
  time: number
}

/**
 * A position of the device with its address. For another point, create a new object: never replace only the
 * coordinates. An object that was stored long ago may contain nothing but coordinates.
 */
export interface LocatedPlace extends Partial<Position> {
  lon: number
  lat: number
  address?: string
}

/** Maximum age of a recent position. Long enough for short gaps in the reception. */
const maxAgeMs = 5 * 60_000

/**
 * Whether the position is at most five minutes old. Use an older one only as the start of a map: never store, print or
 * show it as the user's position.
 */
export const isRecent = <Place extends Pick<LocatedPlace, 'time'>>(
  place: Place | undefined,
): place is Place => Math.abs(Date.now() - (place?.time ?? 0)) < maxAgeMs

/** Needed because some phones never return a position. */
const timeoutMs = 15_000

interface PositionFacility {
  /** Returns the current position. Throws without a permission, or if the device returns none within 15 seconds. */
  get: (system: CoordinateSystem) => Promise<Position>
  /**
   * Reports each new position until the returned function is called. After a call of `onError`, there may be no further
   * positions.
   */
  watch: (
    system: CoordinateSystem,
    listener: (position: Position) => void,
    onError?: () => void,
  ) => Promise<() => void>
}

function toPosition({ coords, timestamp }: PositionFix, system: CoordinateSystem): Position {
  const { longitude, latitude, accuracy, altitude } = coords
  const [lon, lat] = system === 'gcj02' ? wgs84ToGcj02(longitude, latitude) : [longitude, latitude]
  // An iPhone may first return a cached position, so its timestamp is needed. On other devices the position is always
  // new, but the timestamp may be the satellites' time instead of the phone's.
  const time = platform() === 'ios' ? timestamp : Date.now()
  return { lon, lat, accuracy, altitude, time }
}

const isTimeout = (error: unknown) =>
  (error as { code?: string } | undefined)?.code === 'OS-PLUG-GLOC-0010'

async function createFacility(options: () => Promise<PositionOptions>): Promise<PositionFacility> {
  const { Geolocation } = await import('@capacitor/geolocation')
  return {
    async get(system) {
      const fix = await withTimeout(
        Geolocation.getCurrentPosition({ ...(await options()), timeout: timeoutMs }),
        timeoutMs,
      )
      if (!fix) throw new Error('The device did not tell its position')
      return toPosition(fix, system)
    },
    async watch(system, listener, onError) {
      const watchOptions = {
        ...(await options()),
        interval: 1000,
        minimumUpdateInterval: 1000,
        timeout: 60_000,
      }
      let id = ''
      let isStopped = false
      const stop = () => {
        isStopped = true
        void Geolocation.clearWatch({ id })
      }
      async function start() {
        id = await Geolocation.watchPosition(watchOptions, (fix, error) => {
          if (fix) listener(toPosition(fix, system))
          // On iPhones, any request that times out ends all watches.
          else if (platform() === 'ios' && isTimeout(error) && !isStopped) void start()
          else onError?.()
        })
        if (isStopped) stop()
      }
      await start()
      return stop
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
