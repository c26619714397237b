import { onMounted, onUnmounted, shallowRef } from 'vue'
import { getTaskLimits, reportPosition, type TaskLimits } from '@/api/survey/cropsCheckCalls'
import { type LivePlace, standOf } from './useLivePlace'

/**
 * What the task sets for its checks. While the component lives, the checker's position is reported as
 * often as the task wants it.
 */
export function useTaskLimits(taskId: string, place: LivePlace) {
  const limits = shallowRef<TaskLimits>({})
  let known = false
  let ended = false
  let timer: ReturnType<typeof setTimeout> | undefined

  async function load() {
    const reply = await getTaskLimits(taskId).catch(() => undefined)
    if (!reply?.data) return
    limits.value = reply.data
    known = true
  }

  function report() {
    const { longitude: jd, latitude: wd } = standOf(place)
    reportPosition({ jd, wd, taskId }).catch(console.info)
    // Without the limits the forms would ask for no photos.
    if (!known) void load()
    timer = setTimeout(report, (limits.value.frequency || 60) * 1000)
  }

  onMounted(async () => {
    await load()
    if (!ended) report()
  })
  onUnmounted(() => {
    ended = true
    clearTimeout(timer)
  })
  return limits
}
