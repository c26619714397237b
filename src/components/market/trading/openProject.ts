import type { TradingRow } from '@/api/trading/tradingListCalls'
import { navigateTo } from '@/app/pageStack'

/** Opens the page of a project that is offered for bids or at a price. */
export const openProject = (
  { id, jpid, xmid }: Pick<TradingRow, 'id' | 'jpid' | 'xmid'>,
  bidding: boolean,
) =>
  navigateTo('/pages/biddingSystem/biddingList/biddingDetails', {
    id,
    jpid,
    xmid,
    type: bidding ? 1 : 0,
  })
