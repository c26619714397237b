import { sampleId, samples } from './samples'

/** Sales of the entities' products, whose ids are those of `samples('farmProduct', …)`. */
export const farmSales = samples('farmSale', 90, (some) => {
  const salesNum = some.number(20, 2400)
  return {
    id: some.id,
    businessId: some.owner.entity.id,
    productId: sampleId('farmProduct', some.index % 45),
    salesDate: some.day(-some.index * 4),
    salesNum,
    amount: some.often(0.9) ? Math.round(salesNum * some.number(1.2, 8, 1)) : '',
    buyer: some.pick([some.name(), '岚浦市农贸批发市场', '县一中食堂']),
    saleMethod: some.pick(['0', '1', '2']),
    remark: some.pick(['', '自提', '货到付款']),
  }
})
