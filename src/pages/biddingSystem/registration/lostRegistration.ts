import { getBidding, type Registration } from '@/api/trading/biddingCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { usePage } from '@/app/pageHooks'
import type { LostResponse } from '@/app/useSubmit'

/**
 * Returns the handling of a lost response: asks the server whether the registration was stored, because a user who
 * wrongly assumes it would miss the bidding. `getPreviousRegistration` returns the registration as it was before.
 */
export function createLostRegistrationCheck(
  jpid: string,
  getPreviousRegistration: () => Registration | undefined,
): LostResponse {
  const page = usePage()
  return {
    retryText: '报名没有提交成功，请重试',
    async wasStored() {
      const loadBidding = () => getBidding(jpid)
      const { code, data } = await loadingWhile('正在确认报名结果', loadBidding, page)
      if (code !== 200 || !data) return undefined
      const { id, zt } = data.bmrInfo ?? {}
      // A rejected registration may keep its id when it is submitted again.
      return (
        !!id &&
        (id !== getPreviousRegistration()?.id ||
          String(zt) !== String(getPreviousRegistration()?.zt))
      )
    },
    unknownText: '报名可能已经提交成功。请稍后在竞价详情中查看，以免重复报名。',
  }
}
