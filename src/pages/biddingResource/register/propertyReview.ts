import type { VillageResource } from '@/api/village/villageResourceCalls'
import { stateLook, type StateTable } from '@/components/cards/stateLook'

const waitingState = stateLook('待审核')

/** Review states of a resource. */
export const reviewStates: StateTable = {
  0: waitingState,
  3: waitingState,
  1: stateLook('审核通过'),
  2: stateLook('审核驳回'),
}

export const reviewFilters = [
  { text: '全部', value: '' },
  { text: '待审核', value: '0,3' },
  { text: '审核通过', value: '1' },
  { text: '审核驳回', value: '2' },
]

/** Returns which actions the holder may take. */
export function rightsOf({ shzt, verifyOpnion }: Pick<VillageResource, 'shzt' | 'verifyOpnion'>) {
  const state = String(shzt ?? '')
  const isWaiting = ['0', '3'].includes(state)
  return {
    edits: !isWaiting && state !== '1',
    deletes: state !== '1',
    // After resubmission, the review opinion still refers to the earlier version.
    readsOpinion: !isWaiting && !!verifyOpnion,
  }
}
