import type { TradingRow } from '@/api/trading/tradingListCalls'
import { navigateTo } from '@/app/pageStack'

/** Opens the page of a project that is offered for bidding or at a fixed price. */
export const openProject = (
  { id, jpid, xmid }: Pick<TradingRow, 'id' | 'jpid' | 'xmid'>,
  isBidding: boolean,
) =>
  navigateTo('/pages/biddingSystem/biddingList/biddingDetails', {
    id,
    jpid,
    xmid,
    type: isBidding ? 1 : 0,
  })
