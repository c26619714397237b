import type { HallProduct, MarketProduct } from '@/api/market/productMarketCalls'

/** Product data for all cards of the market. The lists use different field names. */
export interface Goods {
  id: string
  name: string
  /** URL of the product's picture or video; only valid if `type` is set. */
  cover: string
  type: string
  price: number | string
  unit: string
  place: string
  seller: string
  /** In jin. */
  sold?: number | string | null
}

export const fromHall = (row: HallProduct): Goods => ({
  id: row.productId,
  name: row.productName,
  cover: row.photo,
  type: row.type,
  price: row.price,
  unit: row.unit,
  place: row.address,
  seller: row.businessName,
  sold: row.salesNum,
})

export const fromMarket = (row: MarketProduct): Goods => ({
  id: row.id,
  name: row.mc,
  cover: row.image,
  type: row.type,
  price: row.cpjg,
  unit: row.cldw,
  place: row.wz,
  seller: row.jyztmc,
  sold: row.soldProduction,
})

/** Returns the label of a class: whole tonnes for sale, "99+" above 99. */
export function formatTonnesForSale(jin: number | string | null | undefined) {
  if (!Number(jin)) return ''
  const tonneCount = Math.round(Number(jin) / 2000)
  return `可售${tonneCount > 99 ? '99+' : tonneCount}吨`
}
