import { getBiddingResult, getBiddingRules } from '@/api/trading/biddingCalls'
import { getTradingProject } from '@/api/trading/tradingProjectCalls'
import { orBefore } from '../projectFacts/orBefore'

interface Around {
  rules: Awaited<ReturnType<typeof getBiddingRules>>['data']
  project: Awaited<ReturnType<typeof getTradingProject>>['data']
}

/** Loads the result of a bidding. Rules and project are optional: the result also shows without them. */
export function bidResultLoader({ id, jpid }: { id: string; jpid: string }) {
  let before: Around = { rules: null, project: null }
  return async () => {
    const [{ data: result, ...reply }, rules, project] = await Promise.all([
      getBiddingResult({ jpid }),
      orBefore(getBiddingRules({ jpid }), before.rules),
      orBefore(getTradingProject(id), before.project),
    ])
    before = { rules, project }
    return { ...reply, data: result && { result, ...before } }
  }
}
