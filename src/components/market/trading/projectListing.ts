import type { TradingRow } from '@/api/trading/tradingListCalls'

type Code = number | string | undefined

/** Whether a listing has been sold ("已成交"), by its state `xzzt`. */
export const isSold = (xzzt: Code) => [2, 3, 6].includes(Number(xzzt))

/** Returns a listing's price with its unit. If the unit is missing or "面议" (negotiable), the price is "面议". */
export function getListingPrice({
  gpdj,
  tdjydwText: unit,
}: Pick<TradingRow, 'gpdj' | 'tdjydwText'>) {
  const isNegotiable = !unit || unit === '面议'
  return { price: isNegotiable ? '面议' : gpdj, unit: isNegotiable || unit === '-' ? '' : unit }
}
