import type { Sale } from '@/api/market/entityProductCalls'
import { dayOf } from '@/utils/recordTimes'

/** Through which channel something was sold. */
export const saleChannels = [
  { value: '0', text: '自有渠道' },
  { value: '1', text: '平台推荐' },
  { value: '2', text: '其他' },
]

/** Some records hold the code as a number. */
export const channelName = (code: string | number | null | undefined) =>
  saleChannels.find(({ value }) => value === String(code))?.text ?? ''

const text = (value: number | string | null | undefined) => String(value ?? '')

/** A sale as its form keeps it, new or stored. */
export const saleFormOf = (sale: Partial<Sale>) => ({
  productId: text(sale.productId),
  salesDate: dayOf(sale.salesDate),
  salesNum: text(sale.salesNum),
  // Nothing was told then.
  amount: Number(sale.amount) ? text(sale.amount) : '',
  buyer: text(sale.buyer),
  saleMethod: text(sale.saleMethod),
  remark: text(sale.remark),
})

/**
 * What is wrong with a quantity in jin, of a product of which so much is left; unknown, it sets no limit.
 * What a stored sale `holds` has left the stock already.
 */
export function quantityFault(
  quantity: string,
  left: number | string | null | undefined,
  holds: number | string = 0,
) {
  if (!quantity || isNaN(Number(quantity))) return '销售数量必须填写'
  const isLimited = left !== undefined && left !== null && left !== ''
  // 0.1 + 0.7 is a hair less than 0.8.
  const most = Number((Number(left) + Number(holds)).toPrecision(12))
  return isLimited && Number(quantity) > most ? '销售数量不能大于产品剩余产量' : undefined
}
