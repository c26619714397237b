import { expect, test } from 'vitest'
import type { DemandDetail } from '@/api/market/goodsAndNeedsCalls'
import { formatWage, getNeedFacts } from './needFacts'

test.each([
  [120, '按月支付', '120.00元/月'],
  ['99.999', '按日支付', '100.00元/日'],
  [120, '按件支付', undefined],
  [120, '', undefined],
  ['', '按日支付', undefined],
  ['面议', '按件支付', '面议'],
  ['150-200', '按日支付', '150-200'],
])('for a wage of %j and the pay period "%s", returns %j', (reward, jszq, text) =>
  expect(formatWage({ reward, jszq })).toBe(text),
)

const factsOf = (type: string, need: Partial<DemandDetail>) =>
  Object.fromEntries(getNeedFacts(type, need as DemandDetail))

test('labels the facts of a post according to whether it offers or needs something', () => {
  expect(factsOf('wz', { supplyOrDemand: 0, needNum: 3, unit: '吨' })['提供数量']).toBe('3吨')
  expect(factsOf('wz', { supplyOrDemand: 1, needNum: 0, unit: '吨' })['需求数量']).toBeUndefined()
  expect(factsOf('lw', { supplyOrDemand: '0', needPersonNum: 2 })).toMatchObject({
    类别: '找工人',
    人数: '2名',
  })
  expect(factsOf('lw', { supplyOrDemand: 3 })).not.toHaveProperty('类别')
  expect(getNeedFacts('', {} as DemandDetail)).toEqual([])
})
