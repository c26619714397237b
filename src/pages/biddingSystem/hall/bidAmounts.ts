import { plainNumber } from '@/components/form/typedText'

/** How a hall takes bids: prices go up, go down, or everybody quotes once. */
export type HallMode = 'up' | 'down' | 'once'

/** Sealed quotes that may be raised count as prices that go up. */
export const hallMode = (jpfs: number | string | undefined): HallMode =>
  ({ 2: 'down' as const, 3: 'once' as const })[Number(jpfs)] ?? 'up'

/** What a bid is measured by. */
export interface Standing {
  mode: HallMode
  /** Where everybody quotes once, "−" ends there; whether a quote may lie below it is for the server to say. */
  start: number
  step: number
  /** The leading bid, or the start price. */
  current: number
  hasBids: boolean
  /** He buys first at the same price, and need not outbid it. */
  isFirstBuyer: boolean
}

/** A typed amount in plain digits. Empty where it is no amount; none lies below 0. */
export function plainAmount(entry: string) {
  const number = plainNumber(entry)
  return /^(\d+\.?\d*|\.\d+)$/.test(number) ? number.replace(/\.$/, '') : ''
}

// Money is counted in whole cents: 0.1 + 0.2 is no price.
const cents = (amount: number | string) =>
  Math.round(Number(typeof amount === 'string' ? plainAmount(amount) : amount) * 100) || 0
const written = (amount: number) => (amount / 100).toFixed(2)

const inCents = ({ start, step, current }: Standing) => ({
  start: cents(start),
  step: cents(step),
  current: cents(current),
})

/** A typed amount as it is sent; what is no number counts as nothing. */
export const amountText = (entry: string) => written(cents(entry))

/** One step better than the current price. */
function beyond(standing: Standing) {
  const { step, current } = inCents(standing)
  return Math.max(0, standing.mode === 'down' ? current - step : current + step)
}

/** The price that a bid must at least reach, or may at most have where prices go down. */
function threshold(standing: Standing) {
  const { current } = inCents(standing)
  return !standing.hasBids || standing.isFirstBuyer ? current : beyond(standing)
}

/** What the hall offers to bid next. */
export function proposal(standing: Standing) {
  if (standing.mode === 'once' || !standing.hasBids) return written(inCents(standing).start)
  if (standing.isFirstBuyer) return written(inCents(standing).current)
  return String(beyond(standing) / 100)
}

/** The entry after a tap on "+". */
export function raised(entry: string, standing: Standing) {
  const { start, step } = inCents(standing)
  const amount = cents(entry)
  const limit = threshold(standing)
  if (standing.mode === 'once') return String((amount + step) / 100)
  // Of an empty entry the start price is made, unless bids have gone past it.
  if (standing.mode === 'up') return written(amount ? amount + step : Math.max(start, limit))
  const from = amount || Math.min(start, limit)
  return written(from < limit ? Math.min(from + step, limit) : from)
}

/** The entry after a tap on "−". */
export function lowered(entry: string, standing: Standing) {
  const { start, step } = inCents(standing)
  const amount = cents(entry)
  if (standing.mode === 'once')
    return String(Math.min(amount, Math.max(start, amount - step)) / 100)
  if (standing.mode === 'down') return written(Math.max(0, amount - step))
  return written(amount > threshold(standing) ? amount - step : amount)
}

/** Whether a key has nothing more to do; it can be tapped all the same. */
export function isSpent(key: 'raise' | 'lower', entry: string, standing: Standing) {
  const { start, current } = inCents(standing)
  const end = standing.hasBids && current ? beyond(standing) : current
  if (standing.mode === 'once') return key === 'lower' && cents(entry) <= start
  if (standing.mode === 'down') return key === 'raise' && cents(entry) >= end
  return key === 'lower' && cents(entry) <= end
}

interface Tested {
  amount: string
  /** Why the amount was changed. */
  fault?: string
}

/** Tests an entry that the user has left, and puts a possible one in its place. */
export function tested(entry: string, standing: Standing): Tested {
  const { start, current } = inCents(standing)
  const amount = cents(entry)
  const next = written(beyond(standing))
  if (standing.mode === 'once')
    return amount > 0 ? { amount: plainAmount(entry) } : { amount: '0', fault: '价格不能低于0！' }
  const isWhole = isWholeSteps(entry, start, standing)
  if (standing.mode === 'down') {
    // An emptied field or "-50" is no bid of nothing, which would bind the bidder to the lowest price of all.
    if (!plainAmount(entry)) return { amount: next, fault: '请输入出价金额' }
    if (!isWhole && amount < current) return { amount: next, fault: '价格需为降价幅度的倍数！' }
    if (amount > beyond(standing)) return { amount: next, fault: '价格不能高于当前价！' }
    return { amount: amount > 0 ? written(amount) : '0' }
  }
  if (!isWhole) return { amount: next, fault: '价格需为加价幅度的倍数！' }
  if (amount >= threshold(standing)) return { amount: written(amount) }
  const least = standing.isFirstBuyer ? written(current) : next
  return { amount: least, fault: '价格不能低于当前价！' }
}

/** Whether an amount lies whole steps from the start price. Parts of a cent never do. */
function isWholeSteps(entry: string, start: number, standing: Standing) {
  const { step } = inCents(standing)
  const isExact = Number(plainAmount(entry)) === cents(entry) / 100
  return isExact && step > 0 && (cents(entry) - start) % step === 0
}
