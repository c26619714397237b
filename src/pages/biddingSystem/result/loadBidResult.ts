import { getJpResultInfo, getJpRule } from '@/api/bidding'
import { gettJyglJyxxTdjyqdetails } from '@/api/trading'

/** How a bidding ended. Rules and project only surround the result: it is told without them too. */
export async function loadResult({ id, jpid }: { id: string; jpid: string }) {
  const [reply, rules, project] = await Promise.all([
    getJpResultInfo({ jpid }),
    getJpRule({ jpid }).catch(() => undefined),
    gettJyglJyxxTdjyqdetails(id).catch(() => undefined),
  ])
  const { data: result } = reply
  return { ...reply, data: result && { result, rules: rules?.data, project: project?.data } }
}
