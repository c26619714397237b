import type { Bid } from '@/api/trading/biddingCalls'
import { formatThousands } from '@/utils/displayFormats'
import { isSameId } from '@/utils/isSameId'
import { timeOfDay } from '@/utils/recordTimes'
import { hiddenNumber } from '../biddingStanding/biddingStanding'

/** One line in the course of a bidding. */
interface TrailRow {
  text: string
  /** Time of day. */
  time?: string
  price?: string
  isOwn?: boolean
  isFirstBuyer?: boolean
}

/** Course of a bidding: the best bid first, the lines about its start last. */
export interface Trail {
  bids: Bid[]
  /** Called only when the line is rendered: a popular bidding has thousands of bids. */
  toTrailRow: (bid: Bid) => TrailRow
  openingRows: TrailRow[]
}

const formatYuan = (amount: Bid['dqjpjg']) => `¥${formatThousands(amount)}`

const startRows = (start: number | string | undefined, length: string): TrailRow[] => [
  { text: '项目起拍价', price: start ? formatYuan(start) : '' },
  { text: `竞价时间约${length || '-'}！` },
  { text: '竞价正式开始咯！' },
]

const rowOf = ({ jph, jpsj, sfyxgmrFlag }: Bid): TrailRow => ({
  text: jph,
  time: timeOfDay(jpsj),
  isFirstBuyer: sfyxgmrFlag,
})

interface BiddingStart {
  startPrice: number | string | undefined
  duration: string
}

/** Course of a running bidding: users see only their own number. */
export const liveTrail = (
  bids: Bid[],
  {
    ownNumber,
    hidePrices,
    startPrice,
    duration,
  }: BiddingStart & { ownNumber?: string; hidePrices: boolean },
): Trail => ({
  bids,
  toTrailRow(bid) {
    const isOwn = isSameId(bid.jph, ownNumber)
    const price = hidePrices ? '' : formatYuan(bid.dqjpjg)
    return { ...rowOf(bid), text: isOwn ? bid.jph : hiddenNumber, price, isOwn }
  },
  openingRows: startRows(startPrice, duration),
})

/** Course of an ended bidding: all numbers are visible. */
export const finalTrail = (
  bids: Bid[],
  { userId, startPrice, duration }: BiddingStart & { userId: string },
): Trail => ({
  bids,
  toTrailRow(bid) {
    const price = Number(bid.dqjpjg) ? formatYuan(bid.dqjpjg) : ''
    return { ...rowOf(bid), price, isOwn: isSameId(bid.userid, userId) }
  },
  openingRows: startRows(startPrice, duration),
})
