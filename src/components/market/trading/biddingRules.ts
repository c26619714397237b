import type { BiddingRow } from '@/api/trading/tradingListCalls'
import type { Tone } from '../../cards/stateLook'

type Code = number | string | null | undefined

/** The states of a bidding (`jpzt`), in the order in which it passes through them. */
export const biddingCodes = {
  /** Nobody can register yet. */
  announced: '21',
  registering: '2',
  /** Registration has closed; the last ones pay their fees. */
  registrationClosed: '45',
  /** It is settled who bids; they wait for the beginning. */
  waiting: '31',
  running: '3',
  /** Nobody bids any more, and nobody has won yet. */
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

/** How the user's registration for a bidding stands (`zt`, `bmrJpzt`). */
const registrationCodes = {
  handedIn: '1',
  qualified: '2',
  refused: '3',
  owesFees: '4',
  /** Only now he may bid. */
  admitted: '5',
} as const
export type RegistrationState = keyof typeof registrationCodes

/** The server sends codes as numbers and as texts. */
const namesIn = <Name extends string>(codes: Record<Name, string>) => {
  const names = new Map(Object.entries(codes).map(([name, code]) => [code, name as Name]))
  return (code: Code) => names.get(String(code))
}
export const biddingState = namesIn(biddingCodes)
export const registrationState = namesIn(registrationCodes)

/** What a table says of a bidding's state; nothing where it does not name it. */
export function saidOf<Word>(table: Partial<Record<BiddingState, Word>>, jpzt: Code) {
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

/** The colour of a state; its words come from the dictionary "竞价项目状态". */
export const biddingTone = (jpzt: Code): Tone => saidOf(tones, jpzt) ?? 'over'

/** Before the first bid the server sends nothing, a null or an empty text; 0 is a price. */
export const isPrice = (price: Code) => (price ?? '') !== ''

type Prices = Pick<BiddingRow, 'jpzt' | 'dqjpjg' | 'qsjpjg'>

/**
 * The price that counts now: while it runs what was bid last, be it nothing at all, and the start price
 * before the first bid. A final price that is missing is never replaced.
 */
export function currentPrice({ jpzt, dqjpjg, qsjpjg }: Prices) {
  const state = biddingState(jpzt)
  return state === 'awarded' || (state === 'running' && isPrice(dqjpjg)) ? dqjpjg : qsjpjg
}

/** The price under its name. What it is called before the first bid and after the last, the page says. */
export function namedPrice(bidding: Prices, before: string, after: string, unit?: string) {
  const captions: Partial<Record<BiddingState, string>> = {
    announced: before,
    registering: before,
    waiting: before,
    withdrawn: before,
    suspended: before,
    running: '当前价:',
    ended: after,
    awarding: after,
    awarded: '成交价:',
  }
  return {
    caption: saidOf(captions, bidding.jpzt) ?? '价格：',
    price: currentPrice(bidding),
    unit: unit || '元',
  }
}

const nextTimes: Partial<Record<BiddingState, 'bmkssj' | 'bmjssj' | 'jpqssjj' | 'jpjssj'>> = {
  announced: 'bmkssj',
  registering: 'bmjssj',
  registrationClosed: 'jpqssjj',
  waiting: 'jpqssjj',
  running: 'jpjssj',
  ended: 'jpjssj',
}

/** When a bidding passes on: its registration opens or closes, or the bidding itself does. */
export function nextTime(bidding: Partial<BiddingRow>) {
  const time = saidOf(nextTimes, bidding.jpzt)
  return time && bidding[time]
}
