import type { Bid } from '@/api/trading/biddingCalls'
import { formatThousands } from '@/utils/displayFormats'
import { isSameId } from '@/utils/isSameId'
import { timeOfDay } from '@/utils/recordTimes'
import { maskedBidderNumber } from '../biddingStanding/biddingStanding'

/** One line in the history of a bidding. */
interface TrailRow {
  text: string
  /** Time of day. */
  time?: string
  price?: string
  isOwn?: boolean
  hasPriority?: boolean
}

/** History of a bidding: the best bid first, the lines about its start last. */
export interface Trail {
  bids: Bid[]
  /** Called only when the line is rendered: a popular bidding has thousands of bids. */
  toTrailRow: (bid: Bid) => TrailRow
  openingRows: TrailRow[]
}

const formatYuan = (amount: Bid['dqjpjg']) => `¥${formatThousands(amount)}`

const createStartRows = (startPrice: number | string | undefined, duration: string): TrailRow[] => [
  { text: '项目起拍价', price: startPrice ? formatYuan(startPrice) : '' },
  { text: `竞价时间约${duration || '-'}！` },
  { text: '竞价正式开始咯！' },
]

const toBasicRow = ({ jph, jpsj, sfyxgmrFlag }: Bid): TrailRow => ({
  text: jph,
  time: timeOfDay(jpsj),
  hasPriority: sfyxgmrFlag,
})

interface BiddingStart {
  startPrice: number | string | undefined
  duration: string
}

/** Creates the history of a running bidding: users see only their own bidder number. */
export const createLiveTrail = (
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
    return { ...toBasicRow(bid), text: isOwn ? bid.jph : maskedBidderNumber, price, isOwn }
  },
  openingRows: createStartRows(startPrice, duration),
})

/** Creates the history of an ended bidding: all bidder numbers are visible. */
export const createFinalTrail = (
  bids: Bid[],
  { userId, startPrice, duration }: BiddingStart & { userId: string },
): Trail => ({
  bids,
  toTrailRow(bid) {
    const price = Number(bid.dqjpjg) ? formatYuan(bid.dqjpjg) : ''
    return { ...toBasicRow(bid), price, isOwn: isSameId(bid.userid, userId) }
  },
  openingRows: createStartRows(startPrice, duration),
})
