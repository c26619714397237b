import { serverNow } from '@/api/client/serverClock'
import type { Bidding } from '@/api/trading/biddingCalls'
import { getBiddingState, getRegistrationState } from '@/components/market/trading/biddingRules'
import { toTimestamp } from '@/utils/recordTimes'

type BiddingPhase = Pick<Partial<Bidding>, 'jpzt' | 'jpqssjj'>

/**
 * Whether registered users can still send documents and pay. In the state `registrationClosed`, they can until the
 * bidding starts; after that, the state means that the bidding was cancelled.
 */
export function canCompleteRegistration({ jpzt, jpqssjj }: BiddingPhase) {
  const state = getBiddingState(jpzt)
  const hasStarted = toTimestamp(jpqssjj) <= serverNow()
  return state === 'registering' || (state === 'registrationClosed' && !hasStarted)
}

/**
 * Returns what a user may do in a bidding now. `registrationCode`: state of the user's registration (`zt`, `bmrJpzt`).
 * All lists and pages must ask this function, because a payment after the deadline is lost.
 */
export function getAllowedActions(bidding: BiddingPhase, registrationCode: Bidding['jpzt']) {
  const registration = getRegistrationState(registrationCode)
  const canComplete = canCompleteRegistration(bidding)
  return {
    sendDocuments: canComplete && (registration === 'handedIn' || registration === 'refused'),
    pay: canComplete && (registration === 'qualified' || registration === 'owesFees'),
    bid: getBiddingState(bidding.jpzt) === 'running' && registration === 'admitted',
  }
}
