import type { DemandRow } from '@/api/market/goodsAndNeedsCalls'
import type { StateLook } from '../../cards/stateLook'

/** Returns the category of a need and a label for its side: asking or offering. */
export function needLook({ productionNeedsType, supplyOrDemand }: DemandRow) {
  const isLabour = productionNeedsType === 'lw'
  const demandState: StateLook = { text: isLabour ? '找工作' : '需求', tone: 'waiting' }
  const offerState: StateLook = { text: isLabour ? '找工人' : '提供', tone: 'good' }
  return {
    isLabour,
    kind: isLabour ? '劳务供需' : '物资供需',
    side: Number(supplyOrDemand) === 1 ? demandState : offerState,
  }
}
