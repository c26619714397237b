import { onMounted, onUnmounted, shallowRef } from 'vue'
import { getTaskLimits, reportPosition, type TaskLimits } from '@/api/survey/cropsCheckCalls'
import { getRecentPosition, type LivePlace } from './useLivePlace'

/**
 * Loads the task's limits for its checks. While the component is mounted, also reports the checker's position to the
 * server, at the interval that the task sets or, without one, every minute.
 */
export function useTaskLimits(taskId: string, place: LivePlace) {
  const limits = shallowRef<TaskLimits>({})
  let hasLoaded = false
  let isUnmounted = false
  let timer: ReturnType<typeof setTimeout> | undefined

  async function load() {
    const reply = await getTaskLimits(taskId).catch(() => undefined)
    if (!reply?.data) return
    limits.value = reply.data
    hasLoaded = true
  }

  function report() {
    const { longitude: jd, latitude: wd } = getRecentPosition(place)
    reportPosition({ jd, wd, taskId }).catch(console.info)
    // If the limits failed to load, requests them again: without them, the forms would require no photos.
    if (!hasLoaded) void load()
    timer = setTimeout(report, (limits.value.frequency || 60) * 1000)
  }

  onMounted(async () => {
    await load()
    if (!isUnmounted) report()
  })
  onUnmounted(() => {
    isUnmounted = true
    clearTimeout(timer)
  })
  return limits
}
