import type { CropCheckPlot, TaskLimits } from '@/api/survey/cropsCheckCalls'
import { isFlagSet } from '@/utils/isFlagSet'
import { isSameId } from '@/utils/isSameId'
import type { CheckTask } from '../task/checkTask'

interface CheckRightsOptions {
  task: Pick<CheckTask, 'limitDist' | 'role'>
  /** Undefined until they have loaded. */
  limits?: TaskLimits
  plots: CropCheckPlot[]
  userId?: string
  /** Any text makes the plots read-only. */
  isCheck?: string
  /** Whether the village's results have been submitted for audit. */
  isVillageLocked?: boolean
}

/** Returns what the user may do with plots. All pages with plots decide by this. */
export function getCheckRights({
  task,
  limits,
  plots,
  userId,
  isCheck,
  isVillageLocked,
}: CheckRightsOptions) {
  const isSupervisor = String(task.role) === '1'
  const isReadOnly = !!isCheck || isReadOnlyTask(task)
  const isCheckedByOthers = ({ update_user }: CropCheckPlot) =>
    !!update_user && !isSameId(update_user, userId)
  const isLockingEnabled = !isSupervisor && !isReadOnly && isFlagSet(limits?.limitUpdate)
  /** Plots locked because another user has checked them. A single one makes all selected plots read-only. */
  const lockedPlots = isLockingEnabled ? plots.filter(isCheckedByOthers) : []
  const canEdit = !isReadOnly && !isVillageLocked && !lockedPlots.length
  const [firstPlot] = plots
  return {
    isSupervisor,
    lockedPlots,
    /** Whether the user may record findings: checkers and supervisors each in their own fields. */
    canEdit,
    canEditAsChecker: canEdit && !isSupervisor,
    /** Only a single plot that was added in the field can be deleted. */
    canDelete:
      canEdit &&
      plots.length === 1 &&
      !!firstPlot?.type &&
      isFlagSet(firstPlot.add_flag ?? firstPlot.addFlag),
  }
}

export type CheckRights = ReturnType<typeof getCheckRights>

/** Whether the user may only view the task's plots, for example because the task has ended. */
export const isReadOnlyTask = ({ limitDist }: Pick<CheckTask, 'limitDist'>) =>
  Number(limitDist) === -1
