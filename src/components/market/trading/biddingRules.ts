import type { BiddingRow } from '@/api/trading/tradingListCalls'
import type { Tone } from '../../cards/stateLook'

type Code = number | string | null | undefined

/** States of a bidding (`jpzt`), in chronological order. */
export const biddingCodes = {
  /** Registration hasn't opened yet. */
  announced: '21',
  registering: '2',
  /** Registration has closed; the last registrants pay their fees. */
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
export const biddingState = createNameLookup(biddingCodes)
export const registrationState = createNameLookup(registrationCodes)

/** Returns a table's entry for the state of a bidding; undefined if it has none. */
export function entryForState<Word>(table: Partial<Record<BiddingState, Word>>, jpzt: Code) {
  const state = biddingState(jpzt)
  return state && table[state]
}

const tones: Partial<Record<BiddingState, Tone>> = {
  announced: 'waiting',
  registering: 'good',
  waiting: 'waiting',
  running: 'active',
  awarding: 'waiting',
  awarded: 'good',
}

/** Returns the colour of a state. Its label comes from the dictionary "竞价项目状态". */
export const biddingTone = (jpzt: Code): Tone => entryForState(tones, jpzt) ?? 'over'

/**
 * Whether there is a price. Before the first bid the server sends undefined, null or an empty string; 0 is a valid
 * price.
 */
export const isPrice = (price: Code) => (price ?? '') !== ''

type Prices = Pick<BiddingRow, 'jpzt' | 'dqjpjg' | 'qsjpjg'>

/**
 * Returns the price to show: the final price once awarded, even if it is missing; the last bid while bidding is open,
 * even if it is 0; otherwise the start price.
 */
export function currentPrice({ jpzt, dqjpjg, qsjpjg }: Prices) {
  const state = biddingState(jpzt)
  return state === 'awarded' || (state === 'running' && isPrice(dqjpjg)) ? dqjpjg : qsjpjg
}

/**
 * Returns the price with its caption. The page provides the captions for before the first bid and after the last one.
 */
export function priceWithCaption(
  bidding: Prices,
  captionBefore: string,
  captionAfter: string,
  unit?: string,
) {
  const captions: Partial<Record<BiddingState, string>> = {
    announced: captionBefore,
    registering: captionBefore,
    waiting: captionBefore,
    withdrawn: captionBefore,
    suspended: captionBefore,
    running: '当前价:',
    ended: captionAfter,
    awarding: captionAfter,
    awarded: '成交价:',
  }
  return {
    caption: entryForState(captions, bidding.jpzt) ?? '价格：',
    price: currentPrice(bidding),
    unit: unit || '元',
  }
}

const nextTimeFields: Partial<Record<BiddingState, 'bmkssj' | 'bmjssj' | 'jpqssjj' | 'jpjssj'>> = {
  announced: 'bmkssj',
  registering: 'bmjssj',
  registrationClosed: 'jpqssjj',
  waiting: 'jpqssjj',
  running: 'jpjssj',
  ended: 'jpjssj',
}

/** Returns when a bidding enters its next state: when its registration or the bidding itself opens or closes. */
export function nextTime(bidding: Partial<BiddingRow>) {
  const timeField = entryForState(nextTimeFields, bidding.jpzt)
  return timeField && bidding[timeField]
}
