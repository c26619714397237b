import type { DemandRow } from '@/api/market/goodsAndNeedsCalls'
import type { StateLook } from '../../cards/stateLook'

/** Returns how a card shows a post: its kind, and a label for whether it asks or offers (`side`). */
export function getNeedLook({ productionNeedsType, supplyOrDemand }: DemandRow) {
  const isLabour = productionNeedsType === 'lw'
  const demandState: StateLook = { text: isLabour ? '找工作' : '需求', tone: 'waiting' }
  const offerState: StateLook = { text: isLabour ? '找工人' : '提供', tone: 'good' }
  return {
    isLabour,
    kind: isLabour ? '劳务供需' : '物资供需',
    side: Number(supplyOrDemand) === 1 ? demandState : offerState,
  }
}
