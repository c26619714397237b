import type { TradingRow } from '@/api/trading/tradingListCalls'

type Code = number | string | undefined

/** Whether a supply project has been sold ("已成交"). In all other listing states it is still on offer. */
export const isSold = (xzzt: Code) => [2, 3, 6].includes(Number(xzzt))

/** Returns a listing's price, or "面议" (negotiable) if the unit is missing or "面议". */
export function listingPrice({ gpdj, tdjydwText: unit }: Pick<TradingRow, 'gpdj' | 'tdjydwText'>) {
  const isNegotiable = !unit || unit === '面议'
  return { price: isNegotiable ? '面议' : gpdj, unit: isNegotiable || unit === '-' ? '' : unit }
}
