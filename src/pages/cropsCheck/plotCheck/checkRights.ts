import type { CheckPlot } from '@/api/survey/cropsCheckCalls'
import { isSameId } from '@/utils/isSameId'
import { isSet } from '@/utils/isSet'

interface Asked {
  plots: CheckPlot[]
  /** "1": a supervisor. */
  role?: string
  /** Any text: the plots are only looked at. */
  isCheck?: string
  /** "1": a checker may change only what nobody else has checked. */
  limitUpdate?: string
  userId?: string
}

/** What somebody may do with the plots that he has opened. */
export function checkRights({ plots, role, isCheck, limitUpdate, userId }: Asked) {
  const supervises = role === '1'
  const ofOthers = ({ update_user }: CheckPlot) => !!update_user && !isSameId(update_user, userId)
  const guarded = !supervises && !isCheck && isSet(limitUpdate)
  /** Plots that somebody else has checked: with one among them, none can be changed. */
  const locked = guarded ? plots.filter(ofOthers) : []
  const edits = !isCheck && !locked.length
  const [only] = plots
  return {
    supervises,
    locked,
    edits,
    /** Only what was drawn in the field may go again. */
    deletes: edits && plots.length === 1 && !!only?.type && isSet(only.add_flag),
  }
}

export type CheckRights = ReturnType<typeof checkRights>
