import type { Bid } from '@/api/trading/biddingCalls'
import { withThousands } from '@/utils/displayFormats'
import { isSameId } from '@/utils/isSameId'
import { timeOfDay } from '@/utils/recordTimes'
import { hiddenNumber } from '../biddingStanding/biddingStanding'

/** One line of how a bidding went. */
interface TrailRow {
  text: string
  /** Time of day. */
  time?: string
  price?: string
  isOwn?: boolean
  isFirstBuyer?: boolean
}

/** How a bidding went: the best bid first, and at last its beginning. */
export interface Trail {
  bids: Bid[]
  /** A hot bidding has thousands: a bid's line is written when it is drawn. */
  rowOf: (bid: Bid) => TrailRow
  beginning: TrailRow[]
}

const yuan = (amount: Bid['dqjpjg']) => `¥${withThousands(amount)}`

const beginning = (start: number | string | undefined, length: string): TrailRow[] => [
  { text: '项目起拍价', price: start ? yuan(start) : '' },
  { text: `竞价时间约${length || '-'}！` },
  { text: '竞价正式开始咯！' },
]

const rowOf = ({ jph, jpsj, sfyxgmrFlag }: Bid): TrailRow => ({
  text: jph,
  time: timeOfDay(jpsj),
  isFirstBuyer: sfyxgmrFlag,
})

interface Begun {
  start: number | string | undefined
  length: string
}

/** While people bid, each sees his own number alone. */
export const liveTrail = (
  bids: Bid[],
  { own, sealed, start, length }: Begun & { own?: string; sealed: boolean },
): Trail => ({
  bids,
  rowOf(bid) {
    const isOwn = isSameId(bid.jph, own)
    const price = sealed ? '' : yuan(bid.dqjpjg)
    return { ...rowOf(bid), text: isOwn ? bid.jph : hiddenNumber, price, isOwn }
  },
  beginning: beginning(start, length),
})

/** Afterwards everybody may know. */
export const finalTrail = (
  bids: Bid[],
  { userId, start, length }: Begun & { userId: string },
): Trail => ({
  bids,
  rowOf(bid) {
    const price = Number(bid.dqjpjg) ? yuan(bid.dqjpjg) : ''
    return { ...rowOf(bid), price, isOwn: isSameId(bid.userid, userId) }
  },
  beginning: beginning(start, length),
})
