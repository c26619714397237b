import { certificationOf, type CertificationState } from '@/api/people/currentEntity'
import type { Bidding } from '@/api/trading/biddingCalls'
import type { Route } from '@/app/featurePackage'
import type { QueryInput } from '@/app/pageLink'
import { getAllowedActions } from '../biddingStanding/allowedActions'
import { getActionText, userActionLabels } from '../biddingStanding/biddingStanding'
import type { ProjectKey } from './projectLoader'

/** The page that the button of a bidding opens, or the reason why it can't be opened. */
type NextStep =
  | { route: Route; query: QueryInput }
  | { refusal: string }
  /** The user's entity isn't certified. */
  | { certification: CertificationState }

/** Returns what the button of a bidding does; undefined if there is nothing to do. */
export function getNextStep(bidding: Partial<Bidding>, key: ProjectKey): NextStep | undefined {
  const { id, jpid, xmid } = key
  const registration = bidding.bmrInfo ?? {}
  switch (getActionText(bidding)) {
    case userActionLabels.register: {
      const certification = certificationOf(registration.jyztDTO)
      if (certification !== 'passed') return { certification }
      return {
        route: '/pages/biddingSystem/biddingList/application',
        query: { id, jpid, xmid, xzqh: bidding.xzqh },
      }
    }
    case userActionLabels.pay:
      return {
        route: '/pages/biddingSystem/biddingList/pay',
        query: { bmrid: registration.id, jpid, xzqh: registration.xzqh },
      }
    case userActionLabels.bid:
      if (!getAllowedActions(bidding, registration.zt).bid) return { refusal: '您没有竞价资格！' }
      return { route: '/pages/biddingSystem/biddingList/bidHall', query: { id, jpid, xmid } }
    default:
      return registration.id
        ? { route: '/pages/biddingSystem/biddingList/projectDebrief', query: { jpid } }
        : undefined
  }
}

/** Whether the button asks the user to act: only then is it highlighted. */
export const isCallToAction = (text: string) =>
  Object.values<string>(userActionLabels).includes(text)
