import { onMounted, onUnmounted } from 'vue'
import { platform } from '@/device/facility'
import { permissions } from '@/device/permissions'
import { type Position, position } from '@/device/position'

/** Whether a position is precise enough to work on a plot. iPhones report a larger error for an equally good one. */
export const isPrecise = ({ accuracy }: Position) => accuracy < (platform() === 'ios' ? 100 : 55)

const retryIntervalMs = 15_000

/**
 * Calls `onFix` with each new position in WGS-84, usually one per second, while the component is mounted, even if other
 * pages cover its page. On an iPhone, the first one may be old. Resumes by itself once the user has granted the
 * permission or turned on the location service. The returned function stops it earlier.
 */
export function useWatchPosition(onFix: (fix: Position) => void) {
  let stopWatching: (() => void) | undefined
  let isStopped = false
  let lastFixTime = 0

  async function start() {
    lastFixTime = Date.now()
    stopWatching?.()
    stopWatching = undefined
    try {
      const stop = await position.watch('wgs84', (fix) => {
        lastFixTime = Date.now()
        if (!isStopped) onFix(fix)
      })
      if (isStopped) stop()
      else stopWatching = stop
    } catch (error) {
      console.info('No position:', error)
    }
  }

  async function restartIfSilent() {
    if (Date.now() - lastFixTime < retryIntervalMs) return
    // Retries must not ask for the permission: that annoys users who refused it.
    if (await permissions.isGranted('position').catch(() => false)) await start()
  }
  const retryTimer = setInterval(() => void restartIfSilent(), retryIntervalMs)

  function stopAll() {
    isStopped = true
    clearInterval(retryTimer)
    stopWatching?.()
    stopWatching = undefined
  }
  onMounted(() => isStopped || start())
  onUnmounted(stopAll)
  return stopAll
}
