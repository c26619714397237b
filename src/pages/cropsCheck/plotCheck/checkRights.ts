import type { CheckPlot } from '@/api/survey/cropsCheckCalls'
import { isFlagSet } from '@/utils/isFlagSet'
import { isSameId } from '@/utils/isSameId'

interface CheckRightsOptions {
  plots: CheckPlot[]
  /** "1": a supervisor. */
  role?: string
  /** Any text makes the plots read-only. */
  isCheck?: string
  /** "1": a checker can't change plots that another user has checked. */
  limitUpdate?: string
  userId?: string
}

/** Returns what the user may do with the opened plots. */
export function checkRights({ plots, role, isCheck, limitUpdate, userId }: CheckRightsOptions) {
  const supervises = role === '1'
  const isCheckedByOthers = ({ update_user }: CheckPlot) =>
    !!update_user && !isSameId(update_user, userId)
  const isLockingEnabled = !supervises && !isCheck && isFlagSet(limitUpdate)
  /** Plots that another user has checked. One of them is enough to make all the plots read-only. */
  const locked = isLockingEnabled ? plots.filter(isCheckedByOthers) : []
  const edits = !isCheck && !locked.length
  const [firstPlot] = plots
  return {
    supervises,
    locked,
    edits,
    /** Only plots that were added in the field can be deleted. */
    deletes: edits && plots.length === 1 && !!firstPlot?.type && isFlagSet(firstPlot.add_flag),
  }
}

export type CheckRights = ReturnType<typeof checkRights>
