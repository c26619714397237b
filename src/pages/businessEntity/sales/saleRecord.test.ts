import { expect, test } from 'vitest'
import { getChannelName, getQuantityError, saleFormOf } from './saleRecord'

test.each([
  ['', 500, '销售数量必须填写'],
  ['.', 500, '销售数量必须填写'],
  ['500', 500, undefined],
  ['501', 500, '销售数量不能大于产品剩余产量'],
  ['1', 0, '销售数量不能大于产品剩余产量'],
  ['1', null, undefined],
])(
  'for a sale of "%s" jin with %s jin in stock, the error is %s',
  (quantity, remainingStock, error) => {
    expect(getQuantityError(quantity, remainingStock)).toBe(error)
  },
)

test('an edited sale may use its stored quantity and the remaining stock', () => {
  expect(getQuantityError('300', 20, '300')).toBeUndefined()
  expect(getQuantityError('320', '20', '300')).toBeUndefined()
  expect(getQuantityError('0.8', 0.1, 0.7)).toBeUndefined()
  expect(getQuantityError('321', 20, '300')).toBe('销售数量不能大于产品剩余产量')
})

test('the form of a stored sale shows a missing price as empty, and accepts a number as the sales channel', () => {
  const sale = { amount: 0, saleMethod: 1 as unknown as string, salesNum: 12 }
  expect(saleFormOf(sale)).toMatchObject({ amount: '', saleMethod: '1', salesNum: '12' })
  expect(getChannelName(1)).toBe('平台推荐')
})
