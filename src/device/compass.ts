import { facility } from './facility'

interface CompassFacility {
  /**
   * Reports each new heading, in whole degrees from 0 to 359, until the returned function is called. Throws if the
   * browser has no orientation events.
   */
  watch: (listener: (heading: number) => void) => Promise<() => void>
}

interface Orientation {
  alpha: number | null
  beta: number | null
  gamma: number | null
  /** Heading in degrees. Only on iOS, where `alpha` isn't relative to north. */
  webkitCompassHeading?: number
}

/**
 * Returns the phone's heading in degrees: the direction of its top edge if it lies flat, of its back camera if it is
 * held upright, and a value between the two if it is tilted. Undefined if the sensors return no values.
 */
export function getHeading({ alpha, beta, gamma, webkitCompassHeading }: Orientation) {
  if (webkitCompassHeading !== undefined) return Math.round(webkitCompassHeading) % 360
  if (alpha === null || beta === null || gamma === null) return undefined
  const [a, b, g] = [alpha, beta, gamma].map((degrees) => (degrees * Math.PI) / 180) as [
    number,
    number,
    number,
  ]
  const { sin, cos } = Math
  const east = -cos(b) * sin(a) - cos(g) * sin(a) * sin(b) - cos(a) * sin(g)
  const north = cos(b) * cos(a) + cos(g) * cos(a) * sin(b) - sin(a) * sin(g)
  return (Math.round((Math.atan2(east, north) * 180) / Math.PI) + 360) % 360
}

/** Requests the permission, which only iOS needs. If iOS refuses because there was no tap, the next tap repeats it. */
async function requestPermission(signal: AbortSignal) {
  const sensor = DeviceOrientationEvent as { requestPermission?: () => Promise<unknown> }
  try {
    await sensor.requestPermission?.()
  } catch {
    const retryPermission = () => void sensor.requestPermission?.().catch(() => {})
    document.addEventListener('click', retryPermission, { signal, once: true, capture: true })
  }
}

function createCompass(): CompassFacility {
  return {
    async watch(listener) {
      if (!('DeviceOrientationEvent' in window)) throw new Error('The device has no compass')
      const abortController = new AbortController()
      const { signal } = abortController
      let lastHeading: number | undefined
      const handleOrientation = (event: Event) => {
        const heading = getHeading(event as DeviceOrientationEvent)
        if (heading === undefined || heading === lastHeading) return
        lastHeading = heading
        listener(heading)
      }
      const hasAbsoluteEvent = 'ondeviceorientationabsolute' in window
      addEventListener(
        hasAbsoluteEvent ? 'deviceorientationabsolute' : 'deviceorientation',
        handleOrientation,
        {
          signal,
        },
      )
      await requestPermission(signal)
      return () => abortController.abort()
    },
  }
}

export const compass = facility<CompassFacility>({
  native: createCompass,
  browser: createCompass,
})
