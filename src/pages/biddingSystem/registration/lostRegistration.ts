import { getBidding, type Registration } from '@/api/trading/biddingCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { usePage } from '@/app/pageHooks'
import type { LostResponse } from '@/app/useSubmit'

/**
 * After a lost response, checks whether the registration was stored: a user who guesses wrong would miss the bidding.
 * `before`: the registration before sending.
 */
export function lostRegistration(
  jpid: string,
  before: () => Registration | undefined,
): LostResponse {
  const page = usePage()
  return {
    failText: '报名没有提交成功，请重试',
    async wasStored() {
      const loadBidding = () => getBidding(jpid)
      const { code, data } = await loadingWhile('正在确认报名结果', loadBidding, page)
      if (code !== 200 || !data) return undefined
      const { id, zt } = data.bmrInfo ?? {}
      // A refused registration may keep its id when submitted again.
      return !!id && (id !== before()?.id || String(zt) !== String(before()?.zt))
    },
    unknownText: '报名可能已经提交成功。请稍后在竞价详情中查看，以免重复报名。',
  }
}
