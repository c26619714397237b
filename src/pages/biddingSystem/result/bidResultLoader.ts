import { getBiddingResult, getBiddingRules } from '@/api/trading/biddingCalls'
import { getTradingProject } from '@/api/trading/tradingProjectCalls'
import { dataOrPrevious } from '../projectFacts/dataOrPrevious'

interface OptionalData {
  rules: Awaited<ReturnType<typeof getBiddingRules>>['data']
  project: Awaited<ReturnType<typeof getTradingProject>>['data']
}

/** Loads the result of a bidding. Rules and project are optional: the result also shows without them. */
export function bidResultLoader({ id, jpid }: { id: string; jpid: string }) {
  let previousData: OptionalData = { rules: null, project: null }
  return async () => {
    const [{ data: result, ...reply }, rules, project] = await Promise.all([
      getBiddingResult({ jpid }),
      dataOrPrevious(getBiddingRules({ jpid }), previousData.rules),
      dataOrPrevious(getTradingProject(id), previousData.project),
    ])
    previousData = { rules, project }
    return { ...reply, data: result && { result, ...previousData } }
  }
}
