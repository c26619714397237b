import { getBiddingResult, getBiddingRules } from '@/api/trading/biddingCalls'
import { getTradingProject } from '@/api/trading/tradingProjectCalls'

/** How a bidding ended. Rules and project only surround the result: it is told without them too. */
export async function loadBidResult({ id, jpid }: { id: string; jpid: string }) {
  const [reply, rules, project] = await Promise.all([
    getBiddingResult({ jpid }),
    getBiddingRules({ jpid }).catch(() => undefined),
    getTradingProject(id).catch(() => undefined),
  ])
  const { data: result } = reply
  return { ...reply, data: result && { result, rules: rules?.data, project: project?.data } }
}
