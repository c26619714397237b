import type { Sale } from '@/api/market/entityProductCalls'
import { dayOf } from '@/utils/recordTimes'

export const saleChannels = [
  { value: '0', text: '自有渠道' },
  { value: '1', text: '平台推荐' },
  { value: '2', text: '其他' },
]

/** Returns the name of a sales channel. Some records contain the code as a number. */
export const getChannelName = (code: string | number | null | undefined) =>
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
 * Returns the validation error for a sold quantity in jin; undefined if it is valid. Without a known `remainingStock`,
 * there is no limit. `storedQuantity`: quantity of the edited sale, which the stock no longer includes.
 */
export function getQuantityError(
  quantity: string,
  remainingStock: number | string | null | undefined,
  storedQuantity: number | string = 0,
) {
  if (!quantity || isNaN(Number(quantity))) return '销售数量必须填写'
  const isLimited = remainingStock !== undefined && remainingStock !== null && remainingStock !== ''
  // Floating point: 0.1 + 0.7 is slightly less than 0.8.
  const maxQuantity = Number((Number(remainingStock) + Number(storedQuantity)).toPrecision(12))
  return isLimited && Number(quantity) > maxQuantity ? '销售数量不能大于产品剩余产量' : undefined
}
