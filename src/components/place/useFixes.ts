import { onMounted, onUnmounted } from 'vue'
import { platform } from '@/device/facility'
import { permissions } from '@/device/permissions'
import { type Position, position } from '@/device/position'

/** Whether a fix shows on which plot the device is. iPhones report a larger error for the same fix. */
export const isPrecise = ({ accuracy }: Position) => accuracy < (platform() === 'ios' ? 100 : 55)

const patience = 15_000

/**
 * Reports each fix in WGS-84, about one per second, while the component is mounted, even if other pages cover its page.
 * It resumes by itself once the user has granted the permission or turned on the location service. The returned
 * function stops it earlier.
 */
export function useFixes(told: (fix: Position) => void) {
  let end: (() => void) | undefined
  let ended = false
  let latest = 0

  async function start() {
    latest = Date.now()
    end?.()
    end = undefined
    try {
      const stop = await position.watch('wgs84', (fix) => {
        latest = Date.now()
        if (!ended) told(fix)
      })
      if (ended) stop()
      else end = stop
    } catch (error) {
      console.info('No position:', error)
    }
  }

  async function startAgain() {
    if (Date.now() - latest < patience) return
    // Retries must not ask for the permission: that annoys users who refused it.
    if (await permissions.isGranted('position').catch(() => false)) await start()
  }
  const care = setInterval(() => void startAgain(), patience)

  function rest() {
    ended = true
    clearInterval(care)
    end?.()
    end = undefined
  }
  onMounted(() => ended || start())
  onUnmounted(rest)
  return rest
}
