import { expect, test } from 'vitest'
import { channelName, quantityError, saleFormOf } from './saleRecord'

test.each([
  ['', 500, '销售数量必须填写'],
  ['.', 500, '销售数量必须填写'],
  ['500', 500, undefined],
  ['501', 500, '销售数量不能大于产品剩余产量'],
  ['1', 0, '销售数量不能大于产品剩余产量'],
  ['1', null, undefined],
])('validates a sale of "%s" with %s left', (quantity, left, fault) => {
  expect(quantityError(quantity, left)).toBe(fault)
})

test('an edited sale may use its stored quantity plus what is left', () => {
  expect(quantityError('300', 20, '300')).toBeUndefined()
  expect(quantityError('320', '20', '300')).toBeUndefined()
  expect(quantityError('0.8', 0.1, 0.7)).toBeUndefined()
  expect(quantityError('321', 20, '300')).toBe('销售数量不能大于产品剩余产量')
})

test('a stored sale without a price has an empty price field, and its channel may be a number', () => {
  const sale = { amount: 0, saleMethod: 1 as unknown as string, salesNum: 12 }
  expect(saleFormOf(sale)).toMatchObject({ amount: '', saleMethod: '1', salesNum: '12' })
  expect(channelName(1)).toBe('平台推荐')
})
