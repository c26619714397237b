import { normalizeNumber } from '@/components/form/typedText'

/** Bidding mode: prices go up, prices go down, or each user bids only once. */
export type HallMode = 'up' | 'down' | 'once'

/** Sealed bids (`jpfs` 4) can be raised, so they count as `up`. */
export const getHallMode = (jpfs: number | string | undefined): HallMode =>
  ({ 2: 'down' as const, 3: 'once' as const })[Number(jpfs)] ?? 'up'

/** State of the bidding that decides which amounts the user can bid. */
export interface BidContext {
  mode: HallMode
  /** Start price. In `once` mode, "−" stops here, but the server decides whether a lower bid is valid. */
  startPrice: number
  step: number
  /** Price of the leading bid. If there are no bids, and in `once` mode, the start price. */
  currentPrice: number
  hasBids: boolean
  /** The user has priority at an equal price. */
  hasPriority: boolean
}

/** Returns a typed amount as a plain number, such as "1200.50"; empty if it is invalid or negative. */
export function normalizeAmount(entry: string) {
  const number = normalizeNumber(entry)
  return /^(\d+\.?\d*|\.\d+)$/.test(number) ? number.replace(/\.$/, '') : ''
}

// Calculates in whole cents to avoid rounding errors such as 0.1 + 0.2.
const toCents = (amount: number | string) =>
  Math.round(Number(typeof amount === 'string' ? normalizeAmount(amount) : amount) * 100) || 0
const formatCents = (amount: number) => (amount / 100).toFixed(2)

const getPricesInCents = ({ startPrice, step, currentPrice }: BidContext) => ({
  startPrice: toCents(startPrice),
  step: toCents(step),
  currentPrice: toCents(currentPrice),
})

/** Formats an amount with two decimals; invalid text becomes "0.00". */
export const formatBidAmount = (entry: string) => formatCents(toCents(entry))

/** Returns the price one step better than the current one, in cents. */
function getNextPrice(context: BidContext) {
  const { step, currentPrice } = getPricesInCents(context)
  return Math.max(0, context.mode === 'down' ? currentPrice - step : currentPrice + step)
}

/** Returns the lowest valid bid, or in `down` mode the highest one, in cents. */
function getThreshold(context: BidContext) {
  const { currentPrice } = getPricesInCents(context)
  return !context.hasBids || context.hasPriority ? currentPrice : getNextPrice(context)
}

/** Returns the suggested next bid. */
export function suggestAmount(context: BidContext) {
  if (context.mode === 'once' || !context.hasBids)
    return formatCents(getPricesInCents(context).startPrice)
  if (context.hasPriority) return formatCents(getPricesInCents(context).currentPrice)
  return String(getNextPrice(context) / 100)
}

/** Returns the new amount after a tap on "+". */
export function raiseAmount(entry: string, context: BidContext) {
  const { startPrice, step } = getPricesInCents(context)
  const amount = toCents(entry)
  const limit = getThreshold(context)
  if (context.mode === 'once') return String((amount + step) / 100)
  // An empty entry becomes the start price, or the lowest valid bid if that is higher.
  if (context.mode === 'up')
    return formatCents(amount ? amount + step : Math.max(startPrice, limit))
  const baseAmount = amount || Math.min(startPrice, limit)
  return formatCents(baseAmount < limit ? Math.min(baseAmount + step, limit) : baseAmount)
}

/** Returns the new amount after a tap on "−". */
export function lowerAmount(entry: string, context: BidContext) {
  const { startPrice, step } = getPricesInCents(context)
  const amount = toCents(entry)
  if (context.mode === 'once')
    return String(Math.min(amount, Math.max(startPrice, amount - step)) / 100)
  if (context.mode === 'down') return formatCents(Math.max(0, amount - step))
  return formatCents(amount > getThreshold(context) ? amount - step : amount)
}

/**
 * Whether "+" or "−" looks disabled because the amount has reached its usual limit. It can still be tapped, except "−"
 * in `once` mode.
 */
export function isAtLimit(direction: 'raise' | 'lower', entry: string, context: BidContext) {
  const { startPrice } = getPricesInCents(context)
  const limitPrice = getThreshold(context)
  if (context.mode === 'once') return direction === 'lower' && toCents(entry) <= startPrice
  if (context.mode === 'down') return direction === 'raise' && toCents(entry) >= limitPrice
  return direction === 'lower' && toCents(entry) <= limitPrice
}

interface ValidatedAmount {
  amount: string
  /** Why the typed amount was replaced. */
  errorText?: string
}

/** Validates the typed amount. Replaces an invalid one with a valid bid, or in `once` mode with 0. */
export function validateAmount(entry: string, context: BidContext): ValidatedAmount {
  const { startPrice, currentPrice } = getPricesInCents(context)
  const amount = toCents(entry)
  const threshold = getThreshold(context)
  const nextAmount = formatCents(threshold)
  if (context.mode === 'once')
    return amount > 0
      ? { amount: normalizeAmount(entry) }
      : { amount: '0', errorText: '价格不能低于0！' }
  const isMultiple = isMultipleOfStep(entry, startPrice, context)
  if (context.mode === 'down') {
    // An empty field or "-50" must not become a bid of 0, which would bind the bidder to the lowest price.
    if (!normalizeAmount(entry)) return { amount: nextAmount, errorText: '请输入出价金额' }
    if (!isMultiple && amount < currentPrice)
      return { amount: nextAmount, errorText: '价格需为降价幅度的倍数！' }
    if (amount > threshold) return { amount: nextAmount, errorText: '价格不能高于当前价！' }
    return { amount: amount > 0 ? formatCents(amount) : '0' }
  }
  if (!isMultiple) return { amount: nextAmount, errorText: '价格需为加价幅度的倍数！' }
  return amount >= threshold
    ? { amount: formatCents(amount) }
    : { amount: nextAmount, errorText: '价格不能低于当前价！' }
}

/** Whether an amount is a whole number of steps from the start price. Amounts with fractions of a cent never are. */
function isMultipleOfStep(entry: string, startPrice: number, context: BidContext) {
  const { step } = getPricesInCents(context)
  const isExact = Number(normalizeAmount(entry)) === toCents(entry) / 100
  return isExact && step > 0 && (toCents(entry) - startPrice) % step === 0
}
