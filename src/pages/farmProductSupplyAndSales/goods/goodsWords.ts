import type { HallProduct, MarketProduct } from '@/api/market/productMarketCalls'

/** Data of a product for `GoodsCard`. The server's lists use different field names for it. */
export interface Goods {
  id: string
  name: string
  /** URL of the product's picture or video; only valid if `type` is set. */
  cover: string
  type: string
  price: number | string
  unit: string
  origin: string
  seller: string
  /** Quantity sold, in jin. */
  sold?: number | string | null
}

export const convertHallProduct = (row: HallProduct): Goods => ({
  id: row.productId,
  name: row.productName,
  cover: row.photo,
  type: row.type,
  price: row.price,
  unit: row.unit,
  origin: row.address,
  seller: row.businessName,
  sold: row.salesNum,
})

export const convertMarketProduct = (row: MarketProduct): Goods => ({
  id: row.id,
  name: row.mc,
  cover: row.image,
  type: row.type,
  price: row.cpjg,
  unit: row.cldw,
  origin: row.wz,
  seller: row.jyztmc,
  sold: row.soldProduction,
})

/** Returns the text below a product class: the quantity for sale in whole tonnes, or "99+" if it is above 99. */
export function formatTonnesForSale(jin: number | string | null | undefined) {
  if (!Number(jin)) return ''
  const tonneCount = Math.round(Number(jin) / 2000)
  return `可售${tonneCount > 99 ? '99+' : tonneCount}吨`
}
