/*
 * Checks the groups of a sparse fund record: choice texts are joined with "、", and a numeric phone
 * number becomes a string.
 */
import { expect, test } from 'vitest'
import type { FundRecord } from '@/api/money/fundCalls'
import { getStoredFundFacts } from './storedFundFacts'

test('shows a stored fund with the labels of its form, and without empty facts', () => {
  const record: FundRecord = {
    id: '1',
    operationType: 'Release',
    sourceOfFunds: '1,9',
    sourceOfFundsText: '个人资金,从前的来源',
    contactNumber: 13800000002,
    wechatId: null,
    requiredMaterials: '',
  }
  // `null`, empty and absent fields all disappear, and so do the groups they would have filled.
  expect(getStoredFundFacts(record, 'Release', '资金说明').groups).toEqual([
    [{ label: '资金来源', value: '个人资金、从前的来源' }],
    [{ label: '联系方式', value: '13800000002', iconAction: 'call' }],
  ])
})
