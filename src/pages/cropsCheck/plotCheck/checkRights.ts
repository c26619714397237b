import type { CropCheckPlot } from '@/api/survey/cropsCheckCalls'
import { isFlagSet } from '@/utils/isFlagSet'
import { isSameId } from '@/utils/isSameId'

interface CheckRightsOptions {
  plots: CropCheckPlot[]
  /** "1": a supervisor. */
  role?: string
  /** Any text makes the plots read-only. */
  isCheck?: string
  /** "1": a checker can't change plots that another user has checked. */
  limitUpdate?: string
  userId?: string
}

/** Returns what the user may do with the selected plots. */
export function getCheckRights({ plots, role, isCheck, limitUpdate, userId }: CheckRightsOptions) {
  const isSupervisor = role === '1'
  const isCheckedByOthers = ({ update_user }: CropCheckPlot) =>
    !!update_user && !isSameId(update_user, userId)
  const isLockingEnabled = !isSupervisor && !isCheck && isFlagSet(limitUpdate)
  /** Plots locked because another user has checked them. A single one makes all selected plots read-only. */
  const lockedPlots = isLockingEnabled ? plots.filter(isCheckedByOthers) : []
  const canEdit = !isCheck && !lockedPlots.length
  const [firstPlot] = plots
  return {
    isSupervisor,
    lockedPlots,
    canEdit,
    /** Only a single plot that was added in the field can be deleted. */
    canDelete: canEdit && plots.length === 1 && !!firstPlot?.type && isFlagSet(firstPlot.add_flag),
  }
}

export type CheckRights = ReturnType<typeof getCheckRights>
