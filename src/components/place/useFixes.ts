import { onMounted, onUnmounted } from 'vue'
import { platform } from '@/device/facility'
import { permissions } from '@/device/permissions'
import { type Position, position } from '@/device/position'

/** Whether a fix tells on which plot somebody stands. iPhones call the same fix less accurate. */
export const isPrecise = ({ accuracy }: Position) => accuracy < (platform() === 'ios' ? 100 : 55)

const patience = 15_000

/**
 * Tells each fix in WGS-84, about one a second, while the component lives: also while its page lies under
 * others. It goes on by itself once the user has allowed it, or has switched the position service on. The returned
 * function ends it sooner.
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
    // Asking by itself would nag whoever has refused.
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
