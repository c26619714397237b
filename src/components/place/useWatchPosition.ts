import { onMounted, onUnmounted } from 'vue'
import { platform } from '@/device/facility'
import { permissions } from '@/device/permissions'
import { type Position, position } from '@/device/position'

/** Whether a position is precise enough to work on a plot. iPhones report a larger error for an equally good one. */
export const isPrecise = ({ accuracy }: Position) => accuracy < (platform() === 'ios' ? 100 : 55)

const retryIntervalMs = 15_000
/** Without a network, the device may search for satellites for minutes. A restart would begin the search again. */
const maxSearchMs = 3 * 60_000

/**
 * Calls `onFix` with each new position in WGS-84, usually one per second, while the component is mounted, even if other
 * pages cover its page. On an iPhone, the first one may be old. Resumes by itself once the user has granted the
 * permission or turned on the location service. The returned function stops it earlier.
 */
export function useWatchPosition(onFix: (fix: Position) => void) {
  let stopWatching: (() => void) | undefined
  let isStopped = false
  let lastFixTime = 0
  /** Whether the device hasn't reported a position or an error since the latest start. */
  let isSearching = false

  async function start() {
    lastFixTime = Date.now()
    isSearching = true
    stopWatching?.()
    stopWatching = undefined
    try {
      const stop = await position.watch(
        'wgs84',
        (fix) => {
          lastFixTime = Date.now()
          isSearching = false
          if (!isStopped) onFix(fix)
        },
        () => (isSearching = false),
      )
      if (isStopped) stop()
      else stopWatching = stop
    } catch (error) {
      isSearching = false
      console.info('No position:', error)
    }
  }

  async function restartIfSilent() {
    if (Date.now() - lastFixTime < (isSearching ? maxSearchMs : retryIntervalMs)) return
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
