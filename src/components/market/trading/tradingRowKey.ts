import type { TradingRow } from '@/api/trading/tradingListCalls'

/** Returns the key of a row in a list: a project that was offered for bidding again has several rows with its `id`. */
export const getTradingRowKey = ({ id, jpid }: Pick<TradingRow, 'id' | 'jpid'>) => jpid || id
