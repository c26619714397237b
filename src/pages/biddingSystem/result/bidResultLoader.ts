import { getBiddingResult, getBiddingRules } from '@/api/trading/biddingCalls'
import { getTradingProject } from '@/api/trading/tradingProjectCalls'
import { getDataOrPrevious } from '../projectFacts/dataOrPrevious'

interface OptionalData {
  rules: Awaited<ReturnType<typeof getBiddingRules>>['data']
  project: Awaited<ReturnType<typeof getTradingProject>>['data']
}

/** Returns a function that loads the result of a bidding. The page also works without the rules and the project. */
export function createBidResultLoader({ id, jpid }: { id: string; jpid: string }) {
  let previousData: OptionalData = { rules: null, project: null }
  return async () => {
    const [{ data: result, ...reply }, rules, project] = await Promise.all([
      getBiddingResult({ jpid }),
      getDataOrPrevious(getBiddingRules({ jpid }), previousData.rules),
      getDataOrPrevious(getTradingProject(id), previousData.project),
    ])
    previousData = { rules, project }
    return { ...reply, data: result && { result, ...previousData } }
  }
}
