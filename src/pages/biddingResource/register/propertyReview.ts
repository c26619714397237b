import type { VillageResource } from '@/api/village/villageResourceCalls'
import { getStateLook, type StateTable } from '@/components/cards/stateLook'

const waitingState = getStateLook('待审核')

/** Labels of the review states, keyed by `shzt`. */
export const reviewStates: StateTable = {
  0: waitingState,
  3: waitingState,
  1: getStateLook('审核通过'),
  2: getStateLook('审核驳回'),
}

export const reviewFilters = [
  { text: '全部', value: '' },
  { text: '待审核', value: '0,3' },
  { text: '审核通过', value: '1' },
  { text: '审核驳回', value: '2' },
]

/** Returns which actions the holder of a resource may take. */
export function getPermissions({
  shzt,
  verifyOpnion,
}: Pick<VillageResource, 'shzt' | 'verifyOpnion'>) {
  const state = String(shzt ?? '')
  const isWaiting = ['0', '3'].includes(state)
  return {
    canEdit: !isWaiting && state !== '1',
    canDelete: state !== '1',
    // After resubmission, the review opinion still refers to the earlier version.
    canReadOpinion: !isWaiting && !!verifyOpnion,
  }
}
