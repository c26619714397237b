import { computed } from 'vue'
import { getRegionLimits } from '@/api/survey/cropsCheckAuditCalls'
import { type CropCheckRegionCode, padCheckCode } from '@/api/survey/cropsCheckCalls'
import { onPageShow } from '@/app/pageHooks'
import { useRecord } from '@/components/page/useRecord'
import type { CheckTask } from '../task/checkTask'
import { isReadOnlyTask } from './checkRights'

/**
 * Loads whether a village's results have been submitted for audit: the server then refuses changes to its plots. To
 * save requests, a return to the map reloads this only if the village is locked. Call `reloadLock` after a refusal.
 */
export function useVillageLock(task: CheckTask, village: CropCheckRegionCode) {
  const { id: taskId, allocationId = '' } = task
  async function loadLock() {
    // Submitting the results of a town also locks its villages.
    const regionCodes = [village, village.slice(0, 9)].map(padCheckCode)
    const replies = await Promise.all(
      regionCodes.map((regionCode) => getRegionLimits({ regionCode, taskId, allocationId })),
    )
    const isLocked = replies.some(({ data }) => Number(data?.dkdto?.[0]?.status) === 1)
    return { code: 200, data: { isLocked } }
  }

  const needsLock = village && !isReadOnlyTask(task)
  const { record, load: reloadLock } = useRecord(needsLock ? loadLock : undefined, {
    reloadAfterSave: false,
  })
  // The audit may have been rejected meanwhile.
  onPageShow(() => record.value?.isLocked && reloadLock())
  return { isVillageLocked: computed(() => !!record.value?.isLocked), reloadLock }
}
