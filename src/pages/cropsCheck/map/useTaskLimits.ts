import { onMounted, onUnmounted, shallowRef } from 'vue'
import { getTaskLimits, reportPosition, type TaskLimits } from '@/api/survey/cropsCheckCalls'
import { getRecentPosition, type LivePlace } from './useLivePlace'

/**
 * Loads the task's limits for its checks. While the component is mounted, also reports the checker's position to the
 * server, at the interval that the task sets or, without one, every minute.
 */
export function useTaskLimits(taskId: string, place: LivePlace) {
  const limits = shallowRef<TaskLimits>({})
  let isUnmounted = false
  let reportTimer: ReturnType<typeof setTimeout> | undefined
  let retryTimer: ReturnType<typeof setTimeout> | undefined

  /**
   * Repeats the request until it succeeds: without the limits, the forms would require no photos and allow changes that
   * the server refuses. A refusal shows a toast, so the next request then waits longer.
   */
  async function load() {
    const reply = await getTaskLimits(taskId).catch(() => undefined)
    if (reply?.code === 200) limits.value = reply.data ?? {}
    else if (!isUnmounted) retryTimer = setTimeout(() => void load(), reply ? 60_000 : 20_000)
  }

  /** The next report waits for the response, so that reports don't pile up on a weak network. */
  async function report() {
    const { longitude: jd, latitude: wd } = getRecentPosition(place)
    await reportPosition({ jd, wd, taskId }).catch(console.info)
    if (!isUnmounted)
      reportTimer = setTimeout(() => void report(), (limits.value.frequency || 60) * 1000)
  }

  onMounted(async () => {
    await load()
    if (!isUnmounted) await report()
  })
  onUnmounted(() => {
    isUnmounted = true
    clearTimeout(reportTimer)
    clearTimeout(retryTimer)
  })
  return limits
}
