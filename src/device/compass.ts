import { facility } from './facility'

interface CompassFacility {
  /**
   * Reports each new heading, in whole degrees from 0 to 359, until the returned function is called. Throws on a device
   * without orientation sensors.
   */
  watch: (listener: (heading: number) => void) => Promise<() => void>
}

interface Orientation {
  alpha: number | null
  beta: number | null
  gamma: number | null
  /** Only on iOS, which reports no absolute angles. */
  webkitCompassHeading?: number
}

/**
 * Returns the phone's heading: the direction of its top edge while it lies flat, of its back camera while it is held
 * upright, and the mean of both in between. Undefined without a reading.
 */
export function headingOf({ alpha, beta, gamma, webkitCompassHeading }: Orientation) {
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

/** Only iOS needs a permission, and only during a tap. Without a tap, the request is repeated at the next one. */
async function askPermission(signal: AbortSignal) {
  const sensor = DeviceOrientationEvent as { requestPermission?: () => Promise<unknown> }
  try {
    await sensor.requestPermission?.()
  } catch {
    const retryPermission = () => void sensor.requestPermission?.().catch(() => {})
    document.addEventListener('click', retryPermission, { signal, once: true, capture: true })
  }
}

function compassOfWebView(): CompassFacility {
  return {
    async watch(listener) {
      if (!('DeviceOrientationEvent' in window)) throw new Error('The device has no compass')
      const abortController = new AbortController()
      const { signal } = abortController
      let last: number | undefined
      const read = (event: Event) => {
        const heading = headingOf(event as DeviceOrientationEvent)
        if (heading === undefined || heading === last) return
        last = heading
        listener(heading)
      }
      const hasAbsoluteEvent = 'ondeviceorientationabsolute' in window
      addEventListener(hasAbsoluteEvent ? 'deviceorientationabsolute' : 'deviceorientation', read, {
        signal,
      })
      await askPermission(signal)
      return () => abortController.abort()
    },
  }
}

export const compass = facility<CompassFacility>({
  native: compassOfWebView,
  browser: compassOfWebView,
})
