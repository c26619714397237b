import type { Bid } from '@/api/trading/biddingCalls'

/**
 * Where prices go down they end at a limit. Once somebody stands there, the others can only join him, and
 * the lot decides among them.
 */
export interface LowestLimit {
  /** The latest news from the room says so. */
  isReached: boolean
  price: number
  /** Numbers of the bidders who stand there. */
  holders: string[]
  /** The user stands there, or has just asked to. */
  isOwn: boolean
  /** Somebody else was there before him. */
  isOthers: boolean
  /** He has answered the dialog, and joined: this decides what he is told next. */
  hasAnswered: boolean
  hasJoined: boolean
  isFirst: boolean
}

export const noLimit: LowestLimit = {
  isReached: false,
  price: 0,
  holders: [],
  isOwn: false,
  isOthers: false,
  hasAnswered: false,
  hasJoined: false,
  isFirst: true,
}

/** "alone": he has reached it by himself. "invited": he may join. "among": he is one of several. */
export type LimitNews = 'alone' | 'invited' | 'among'

const isAlone = ({ holders }: LowestLimit, own: string | undefined) =>
  holders.length === 1 && holders[0] === own

interface RoomNews {
  limitStatus?: number | string
  currentJpjg?: number | string
}

/** After each frame: who stands at the limit now. */
export function limitAfter(
  before: LowestLimit,
  { limitStatus, currentJpjg }: RoomNews,
  bids: Pick<Bid, 'jph' | 'dqjpjg'>[],
  own: string | undefined,
): LowestLimit {
  if (String(limitStatus) !== '1') return { ...before, isReached: false, hasAnswered: false }
  // A frame about the time may lack the price; an invitation must never name 0.
  const price = Number(currentJpjg) || before.price || Number(bids[0]?.dqjpjg) || 0
  const there = bids.filter(({ dqjpjg }) => Number(dqjpjg) === price)
  const holders = [...new Set(there.map(({ jph }) => jph))]
  const after = { ...before, isReached: true, price, holders }
  const holdsIt = !!own && holders.includes(own)
  const alone = isAlone(after, own)
  return {
    ...after,
    isOwn: before.isOwn || holdsIt,
    isOthers: before.isOthers || !holdsIt,
    hasJoined: before.hasJoined || holdsIt,
    hasAnswered: holdsIt && !alone,
    isFirst: alone,
  }
}

/** What the user is told when he asks; nothing where he knows it all. */
export function limitNews({ hasAnswered, hasJoined, isOwn, isFirst }: LowestLimit) {
  if (hasAnswered) return hasJoined ? 'among' : undefined
  if (!isOwn) return 'among'
  return isFirst ? 'alone' : 'invited'
}

/** After he has closed what he was told. */
export function limitClosed(before: LowestLimit, own: string | undefined): LowestLimit {
  const alone = isAlone(before, own)
  return { ...before, isOthers: true, isOwn: alone, isFirst: alone, hasAnswered: false }
}
