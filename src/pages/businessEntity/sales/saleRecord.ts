import type { Sale } from '@/api/market/entityProductCalls'
import { dayOf } from '@/utils/recordTimes'

/** Sales channels. */
export const saleChannels = [
  { value: '0', text: '自有渠道' },
  { value: '1', text: '平台推荐' },
  { value: '2', text: '其他' },
]

/** Returns a channel's name. Some records hold the code as a number. */
export const channelName = (code: string | number | null | undefined) =>
  saleChannels.find(({ value }) => value === String(code))?.text ?? ''

const toText = (value: number | string | null | undefined) => String(value ?? '')

/** Returns the form fields of a sale, new or stored. */
export const saleFormOf = (sale: Partial<Sale>) => ({
  productId: toText(sale.productId),
  salesDate: dayOf(sale.salesDate),
  salesNum: toText(sale.salesNum),
  // 0 means that no amount was entered.
  amount: Number(sale.amount) ? toText(sale.amount) : '',
  buyer: toText(sale.buyer),
  saleMethod: toText(sale.saleMethod),
  remark: toText(sale.remark),
})

/**
 * Returns the error for a quantity in jin. If the remaining stock (`left`) is unknown, there is no limit. `holds`:
 * quantity of the stored sale, already deducted from the stock.
 */
export function quantityError(
  quantity: string,
  left: number | string | null | undefined,
  holds: number | string = 0,
) {
  if (!quantity || isNaN(Number(quantity))) return '销售数量必须填写'
  const isLimited = left !== undefined && left !== null && left !== ''
  // Floating point: 0.1 + 0.7 is slightly less than 0.8.
  const maxQuantity = Number((Number(left) + Number(holds)).toPrecision(12))
  return isLimited && Number(quantity) > maxQuantity ? '销售数量不能大于产品剩余产量' : undefined
}
