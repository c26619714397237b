import type { BiddingRow } from '@/api/trading/tradingListCalls'
import type { Tone } from '../../cards/stateLook'

type Code = number | string | null | undefined

/** States of a bidding (`jpzt`), roughly in chronological order. */
export const biddingCodes = {
  /** Registration hasn't opened yet. */
  announced: '21',
  registering: '2',
  /** Registration has closed, but some fees may still be unpaid. */
  registrationClosed: '45',
  /** The bidders are fixed, but bidding hasn't started yet. */
  waiting: '31',
  running: '3',
  /** Bidding has ended, but there is no winner yet. */
  ended: '4',
  withdrawn: '41',
  suspended: '42',
  /** The winner signs, and the award is checked. */
  awarding: '43',
  awarded: '44',
  finished: '46',
  failed: '47',
} as const
export type BiddingState = keyof typeof biddingCodes

/** States of the user's registration for a bidding (`zt`, `bmrJpzt`). */
const registrationCodes = {
  handedIn: '1',
  qualified: '2',
  refused: '3',
  owesFees: '4',
  /** Only in this state may the user bid. */
  admitted: '5',
} as const
export type RegistrationState = keyof typeof registrationCodes

/** Returns a function that maps a code to its name. The server sends codes as numbers or strings. */
const createNameLookup = <Name extends string>(codes: Record<Name, string>) => {
  const names = new Map(Object.entries(codes).map(([name, code]) => [code, name as Name]))
  return (code: Code) => names.get(String(code))
}
export const getBiddingState = createNameLookup(biddingCodes)
export const getRegistrationState = createNameLookup(registrationCodes)

/** Returns the entry for a bidding's state from `table`; undefined if there is none. */
export function getEntryForState<Entry>(table: Partial<Record<BiddingState, Entry>>, jpzt: Code) {
  const state = getBiddingState(jpzt)
  return state && table[state]
}

const tonesByState: Partial<Record<BiddingState, Tone>> = {
  announced: 'waiting',
  registering: 'good',
  waiting: 'waiting',
  running: 'active',
  awarding: 'waiting',
  awarded: 'good',
}

/** Returns the colour of a bidding's state. The state's label comes from the dictionary "竞价项目状态". */
export const getBiddingTone = (jpzt: Code): Tone => getEntryForState(tonesByState, jpzt) ?? 'over'

/**
 * Whether the server has sent a price. Before the first bid it sends undefined, null or an empty string; 0 is a valid
 * price.
 */
export const isPrice = (price: Code) => (price ?? '') !== ''

type Prices = Pick<BiddingRow, 'jpzt' | 'dqjpjg' | 'qsjpjg'>

/**
 * Returns the price to show: for an awarded bidding the final price, even if it is missing; for a running one the last
 * bid, even if it is 0; for one that has ended, but isn't awarded yet, the best bid; otherwise the start price.
 */
export function getCurrentPrice({ jpzt, dqjpjg, qsjpjg }: Prices) {
  const state = getBiddingState(jpzt)
  const hasEnded = state === 'ended' || state === 'awarding'
  const showsBid = (state === 'running' && isPrice(dqjpjg)) || (hasEnded && Number(dqjpjg) > 0)
  return state === 'awarded' || showsBid ? dqjpjg : qsjpjg
}

/** Returns the price with its unit and a caption for the bidding's state. The page provides some of the captions. */
export function getCaptionedPrice(
  bidding: Prices,
  captionBefore: string,
  captionAfter: string,
  unit?: string,
) {
  const price = getCurrentPrice(bidding)
  // "最高价" would be wrong if prices went down.
  const captionOfBestBid = Number(price) < Number(bidding.qsjpjg) ? '当前价:' : captionAfter
  const captions: Partial<Record<BiddingState, string>> = {
    announced: captionBefore,
    registering: captionBefore,
    waiting: captionBefore,
    withdrawn: captionBefore,
    suspended: captionBefore,
    running: '当前价:',
    ended: captionOfBestBid,
    awarding: captionOfBestBid,
    awarded: '成交价:',
  }
  return {
    caption: getEntryForState(captions, bidding.jpzt) ?? '价格：',
    price,
    unit: unit || '元',
  }
}

const nextStateTimeFields: Partial<
  Record<BiddingState, 'bmkssj' | 'bmjssj' | 'jpqssjj' | 'jpjssj'>
> = {
  announced: 'bmkssj',
  registering: 'bmjssj',
  registrationClosed: 'jpqssjj',
  waiting: 'jpqssjj',
  running: 'jpjssj',
  ended: 'jpjssj',
}

/** Returns when registration or the bidding itself opens or closes next; in the state `ended`, when it closed. */
export function getNextStateTime(bidding: Partial<BiddingRow>) {
  const timeField = getEntryForState(nextStateTimeFields, bidding.jpzt)
  return timeField && bidding[timeField]
}
