import { formatTime } from '../core/now'
import { createId } from '../core/reply'
import {
  bids,
  registrations,
  type SampleBid,
  type SampleBidding,
  type SampleRegistration,
} from '../data/biddings'
import { bidsIn, updateRow } from '../data/tradingRows'

const toCents = (amount: number) => Math.round(amount * 100)
const isDescending = ({ jpfs }: SampleBidding) => jpfs === '2'
export const isSealedBidding = ({ jpfs }: SampleBidding) => jpfs === '3'

/** Whether a descending bidding has reached its lowest allowed price, which other bidders can only match. */
export const isAtLimit = (bidding: SampleBidding) =>
  isDescending(bidding) && bidsIn(bidding).some(({ dqjpjg }) => dqjpjg === bidding.limit)

/** Returns the minimum next bid, or the maximum if descending. */
export function getNextPrice(bidding: SampleBidding, isPriorityBuyer = false) {
  const [bestBid] = bidsIn(bidding)
  if (isAtLimit(bidding)) return bidding.limit
  if (!bestBid || isSealedBidding(bidding)) return bidding.qsjpjg
  if (isPriorityBuyer) return bestBid.dqjpjg
  const step = isDescending(bidding) ? -bidding.bidIncrement : bidding.bidIncrement
  return (toCents(bestBid.dqjpjg) + toCents(step)) / 100
}

/** Returns why a bid is invalid; undefined if it is valid. */
export function getBidError(
  bidding: SampleBidding,
  { jph, sfyxgmr }: SampleRegistration,
  amount: number,
) {
  const allBids = bidsIn(bidding)
  if (bidding.state !== '竞价中') return '竞价未开始或已结束'
  if (!Number.isFinite(amount) || amount < 0) return '出价金额有误'
  if (isSealedBidding(bidding)) {
    if (allBids.some((bid) => bid.jph === jph)) return '您已出过价，无法再次出价'
    return amount < bidding.qsjpjg ? '报价不能低于底价' : undefined
  }
  if (isAtLimit(bidding)) {
    if (allBids.some((bid) => bid.jph === jph && bid.dqjpjg === bidding.limit))
      return '您已接受最低限价'
    return amount === bidding.limit ? undefined : '已有人触发最低限价，只能以最低限价参加'
  }
  if (allBids[0]?.jph === jph) return '您的出价已领先，无需再次出价'
  const requiredPrice = getNextPrice(bidding, sfyxgmr === '1')
  if (isDescending(bidding) ? amount > requiredPrice : amount < requiredPrice)
    return '价格已更新，请按最新价格出价'
  const remainder = (toCents(amount) - toCents(bidding.qsjpjg)) % toCents(bidding.bidIncrement)
  // The lowest allowed price is valid even if it isn't a multiple of the increment.
  if (remainder && amount > bidding.limit) return '出价需为幅度的倍数'
}

/** Stores a valid bid. In a descending bidding, a bid below the limit is raised to the limit. */
export function placeBid(bidding: SampleBidding, bidder: SampleRegistration, amount: number) {
  const bid: SampleBid = {
    id: createId(),
    jpid: bidding.jpid,
    userid: bidder.userid,
    jph: bidder.jph,
    dqjpjg: isDescending(bidding) ? Math.max(amount, bidding.limit) : amount,
    jpsj: formatTime(),
    dqzt: '领先',
    sfyxgmrFlag: bidder.sfyxgmr === '1',
  }
  const betterBids = bidsIn(bidding).filter(
    ({ dqjpjg }) => isSealedBidding(bidding) && dqjpjg >= amount,
  )
  const lastBetterBid = betterBids.at(-1)
  bids.splice(lastBetterBid ? bids.indexOf(lastBetterBid) + 1 : 0, 0, bid)
  for (const [index, storedBid] of bidsIn(bidding).entries())
    storedBid.dqzt =
      index === 0 || storedBid.dqjpjg === bidsIn(bidding)[0]?.dqjpjg ? '领先' : '出局'
  updateRow(bidding)
  return bid
}

/** Returns the confirmed registrations for a bidding. Only these users may bid. */
export const biddersIn = ({ jpid }: SampleBidding) =>
  registrations.filter((row) => row.jpid === jpid && row.zt === 5)

/** Returns the winner's user id: the best bidder. If several bid the lowest allowed price, chooses one at random. */
export function drawWinner(bidding: SampleBidding) {
  const [bestBid, ...otherBids] = bidsIn(bidding)
  const tiedBids = otherBids.filter(
    ({ dqjpjg }) => isAtLimit(bidding) && dqjpjg === bestBid?.dqjpjg,
  )
  const candidates = [bestBid, ...tiedBids]
  return candidates[Math.floor(Math.random() * candidates.length)]?.userid
}
