import { watch } from 'vue'
import { type Bidding, getBidding, type Registration } from '@/api/trading/biddingCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { usePage } from '@/app/pageHooks'
import type { LostResponse } from '@/app/useSubmit'

/**
 * Returns the handling of a lost response: asks the server whether the registration was stored, because a user who
 * wrongly assumes it would miss the bidding. `getLoadedBidding` returns the page's record.
 */
export function createLostRegistrationCheck(
  jpid: string,
  getLoadedBidding: () => Pick<Bidding, 'bmrInfo'> | undefined,
) {
  const page = usePage()
  /** As first loaded: if the page reloads before the response is lost, its record already contains the new one. */
  let previousRegistration: Registration | undefined
  watch(getLoadedBidding, (bidding) => (previousRegistration = bidding?.bmrInfo), {
    once: true,
    flush: 'sync',
  })
  async function wasStored() {
    const loadBidding = () => getBidding(jpid)
    const { code, data } = await loadingWhile('正在确认报名结果', loadBidding, page)
    if (code !== 200 || !data) return undefined
    const { id, zt } = data.bmrInfo ?? {}
    // A rejected registration may keep its id when it is submitted again.
    return (
      !!id && (id !== previousRegistration?.id || String(zt) !== String(previousRegistration.zt))
    )
  }
  return {
    retryText: '报名没有提交成功，请重试',
    wasStored,
    unknownText: '报名可能已经提交成功。请稍后在竞价详情中查看，以免重复报名。',
  } satisfies LostResponse
}
