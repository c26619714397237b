/*
 * Generates 90 sales whose product ids cycle through 45 indexes, so sales 0 and 45 share a
 * product.
 */
import { createSampleId, createSamples } from './samples'

/** Sales of the 45 `farmProducts`. */
export const farmSales = createSamples('farmSale', 90, (sample) => {
  // Kept in a variable because `amount` multiplies this same quantity by a random factor.
  const salesNum = sample.number(20, 2400)
  return {
    id: sample.id,
    businessId: sample.owner.entity.id,
    productId: createSampleId('farmProduct', sample.index % 45),
    salesDate: sample.day(-sample.index * 4),
    salesNum,
    amount: sample.withProbability(0.9) ? Math.round(salesNum * sample.number(1.2, 8, 1)) : '',
    buyer: sample.pick([sample.name(), '岚浦市农贸批发市场', '县一中食堂']),
    saleMethod: sample.pick(['0', '1', '2']),
    remark: sample.pick(['', '自提', '货到付款']),
  }
})
