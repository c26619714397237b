import { computed } from 'vue'
import { getRegionLimits } from '@/api/survey/cropsCheckAuditCalls'
import { type CropCheckRegionCode, padCheckCode } from '@/api/survey/cropsCheckCalls'
import { useRecord } from '@/components/page/useRecord'
import { isSameId } from '@/utils/isSameId'
import type { CheckTask } from '../task/checkTask'
import { isReadOnlyTask } from './checkRights'

/** Why the server refuses changes: the results were submitted for audit, or the task has become read-only. */
export type VillageLock = 'submitted' | 'readOnly'

/** `code` belongs to a village or one of its plots. Submitting the results of a town also locks its villages. */
const withTown = (code: CropCheckRegionCode) => [code, code.slice(0, 9)].map(padCheckCode)

/**
 * Finds out whether the plots of these villages can still be changed: other users may submit or reject the results while
 * a page is open. Checks again each time the page is shown, also after a photo was taken.
 */
export function useVillageLock(task: CheckTask, getVillageCodes: () => CropCheckRegionCode[]) {
  const { id: taskId, allocationId = '' } = task
  const getRegionCodes = () =>
    isReadOnlyTask(task) ? [] : [...new Set(getVillageCodes().filter(Boolean).flatMap(withTown))]

  async function loadLock() {
    const replies = await Promise.all(
      getRegionCodes().map((regionCode) => getRegionLimits({ regionCode, taskId, allocationId })),
    )
    const isSubmitted = replies.some(({ data }) => Number(data?.dkdto?.[0]?.status) === 1)
    const ownRegions = (replies[0]?.data?.list ?? []).flatMap(({ list }) => list ?? [])
    const isReadOnly = ownRegions.some(
      (region) =>
        isSameId(region.allocationId, allocationId) &&
        isReadOnlyTask({ limitDist: region.personLimitDistance }),
    )
    const lock: VillageLock | undefined = isSubmitted
      ? 'submitted'
      : isReadOnly
        ? 'readOnly'
        : undefined
    return { code: 200, data: { lock } }
  }

  const { record, load: reloadLock } = useRecord(loadLock, {
    reloadOnShow: true,
    recordKey: () => getRegionCodes().join(),
  })
  return { villageLock: computed(() => record.value?.lock), reloadLock }
}
