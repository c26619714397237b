import { normalizeNumber } from '@/components/form/typedText'

/** Bidding mode: prices go up, prices go down, or each user bids only once. */
export type HallMode = 'up' | 'down' | 'once'

/** Sealed bids (`jpfs` 4) can be raised, so they count as `up`. */
export const hallMode = (jpfs: number | string | undefined): HallMode =>
  ({ 2: 'down' as const, 3: 'once' as const })[Number(jpfs)] ?? 'up'

/** Data that a new bid is checked against. */
export interface Standing {
  mode: HallMode
  /** Start price. In `once` mode, "−" stops here, but the server decides whether a lower bid is valid. */
  start: number
  step: number
  /** The leading bid, or the start price. */
  current: number
  hasBids: boolean
  /** The user has priority at an equal price and needn't outbid it. */
  isFirstBuyer: boolean
}

/** Converts a typed amount to plain digits. Returns an empty string if it is invalid or negative. */
export function plainAmount(entry: string) {
  const number = normalizeNumber(entry)
  return /^(\d+\.?\d*|\.\d+)$/.test(number) ? number.replace(/\.$/, '') : ''
}

// Calculates in whole cents to avoid rounding errors such as 0.1 + 0.2.
const cents = (amount: number | string) =>
  Math.round(Number(typeof amount === 'string' ? plainAmount(amount) : amount) * 100) || 0
const formatCents = (amount: number) => (amount / 100).toFixed(2)

const inCents = ({ start, step, current }: Standing) => ({
  start: cents(start),
  step: cents(step),
  current: cents(current),
})

/** Formats a typed amount for the server; invalid text becomes "0.00". */
export const amountText = (entry: string) => formatCents(cents(entry))

/** One step better than the current price. */
function nextPrice(standing: Standing) {
  const { step, current } = inCents(standing)
  return Math.max(0, standing.mode === 'down' ? current - step : current + step)
}

/** Returns the lowest valid bid, or in `down` mode the highest. */
function threshold(standing: Standing) {
  const { current } = inCents(standing)
  return !standing.hasBids || standing.isFirstBuyer ? current : nextPrice(standing)
}

/** Returns the suggested next bid. */
export function suggestedAmount(standing: Standing) {
  if (standing.mode === 'once' || !standing.hasBids) return formatCents(inCents(standing).start)
  if (standing.isFirstBuyer) return formatCents(inCents(standing).current)
  return String(nextPrice(standing) / 100)
}

/** Returns the entry after "+". */
export function raiseAmount(entry: string, standing: Standing) {
  const { start, step } = inCents(standing)
  const amount = cents(entry)
  const limit = threshold(standing)
  if (standing.mode === 'once') return String((amount + step) / 100)
  // An empty entry becomes the start price, or the lowest valid bid if that is higher.
  if (standing.mode === 'up') return formatCents(amount ? amount + step : Math.max(start, limit))
  const from = amount || Math.min(start, limit)
  return formatCents(from < limit ? Math.min(from + step, limit) : from)
}

/** Returns the entry after "−". */
export function lowerAmount(entry: string, standing: Standing) {
  const { start, step } = inCents(standing)
  const amount = cents(entry)
  if (standing.mode === 'once')
    return String(Math.min(amount, Math.max(start, amount - step)) / 100)
  if (standing.mode === 'down') return formatCents(Math.max(0, amount - step))
  return formatCents(amount > threshold(standing) ? amount - step : amount)
}

/** Whether "+" or "−" has reached its limit; it can still be tapped. */
export function isAtLimit(key: 'raise' | 'lower', entry: string, standing: Standing) {
  const { start, current } = inCents(standing)
  const end = standing.hasBids && current ? nextPrice(standing) : current
  if (standing.mode === 'once') return key === 'lower' && cents(entry) <= start
  if (standing.mode === 'down') return key === 'raise' && cents(entry) >= end
  return key === 'lower' && cents(entry) <= end
}

interface ValidatedAmount {
  amount: string
  /** Why the amount was changed. */
  fault?: string
}

/** Validates an entry that has lost focus, and replaces an invalid amount with a valid one. */
export function validateAmount(entry: string, standing: Standing): ValidatedAmount {
  const { start, current } = inCents(standing)
  const amount = cents(entry)
  const next = formatCents(nextPrice(standing))
  if (standing.mode === 'once')
    return amount > 0 ? { amount: plainAmount(entry) } : { amount: '0', fault: '价格不能低于0！' }
  const isWhole = isWholeSteps(entry, start, standing)
  if (standing.mode === 'down') {
    // An empty field or "-50" must not become a bid of 0, which would bind the bidder to the lowest price.
    if (!plainAmount(entry)) return { amount: next, fault: '请输入出价金额' }
    if (!isWhole && amount < current) return { amount: next, fault: '价格需为降价幅度的倍数！' }
    if (amount > nextPrice(standing)) return { amount: next, fault: '价格不能高于当前价！' }
    return { amount: amount > 0 ? formatCents(amount) : '0' }
  }
  if (!isWhole) return { amount: next, fault: '价格需为加价幅度的倍数！' }
  if (amount >= threshold(standing)) return { amount: formatCents(amount) }
  const least = standing.isFirstBuyer ? formatCents(current) : next
  return { amount: least, fault: '价格不能低于当前价！' }
}

/** Whether an amount is a whole number of steps from the start price. Fractions of a cent never are. */
function isWholeSteps(entry: string, start: number, standing: Standing) {
  const { step } = inCents(standing)
  const isExact = Number(plainAmount(entry)) === cents(entry) / 100
  return isExact && step > 0 && (cents(entry) - start) % step === 0
}
