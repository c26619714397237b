import { type Bid, getBids, getOwnBid } from '@/api/trading/biddingCalls'
import { isSameId } from '@/utils/isSameId'
import type { HallMode } from './bidAmounts'

/** Loads all bids, best first. */
export async function loadAllBids(jpid: string) {
  const { code, data } = await getBids({ jpid, pageNum: 1, pageSize: 10_000_000 })
  return { code, rows: data?.rows ?? [] }
}

/** For `once` mode: loads the user's own bid, as a list with one row or none. */
export async function loadOwnBid(jpid: string) {
  const { code, data } = await getOwnBid({ jpid })
  // Without a bid, the record is empty, or all its members are null.
  const hasBid = (data?.dqjpjg ?? '') !== ''
  return { code, rows: hasBid ? [data as Bid] : [] }
}

type Price = Bid['dqjpjg']

export const isBetter = (mode: HallMode, one: Price, other: Price) =>
  mode === 'down' ? Number(one) < Number(other) : Number(one) > Number(other)

/** Returns the list with a bid inserted at its rank, unless the list already contains it. */
export function insertBid(bids: Bid[], bid: Bid, mode: HallMode) {
  const isListed = bids.some(
    ({ jph, dqjpjg }) => isSameId(jph, bid.jph) && Number(dqjpjg) === Number(bid.dqjpjg),
  )
  if (isListed) return bids
  const firstWorseIndex = bids.findIndex(({ dqjpjg }) => !isBetter(mode, dqjpjg, bid.dqjpjg))
  const insertIndex = firstWorseIndex < 0 ? bids.length : firstWorseIndex
  return [...bids.slice(0, insertIndex), bid, ...bids.slice(insertIndex)]
}

/** Returns why the user can't or needn't bid now; undefined if the user can bid. */
export function getBidObjection(
  mode: HallMode,
  bestBid: Bid | undefined,
  ownNumber: string | undefined,
) {
  if (!bestBid) return undefined
  if (mode === 'once') return '您已出过价，剩余出价次数为 0 次，无法再次出价'
  if (mode === 'down' && !Number(bestBid.dqjpjg)) return '当前价格已是最小价格，无法出价！'
  if (!isSameId(bestBid.jph, ownNumber)) return undefined
  return `当前您已是最${mode === 'down' ? '低' : '高'}价，无法继续出价！`
}
