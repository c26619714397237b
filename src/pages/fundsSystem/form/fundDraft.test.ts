import { expect, test } from 'vitest'
import type { DictItem } from '@/api/platform/dictionary'
import type { FundRecord } from '@/api/money/fundCalls'
import { draftOf, newDeclaration } from './fundDraft'
import { labelsOf, wordsOf } from './fundWords'

test.each([
  ['0', { applyType: 1, resourcesIds: '12,15', proIds: '' }],
  ['', { applyType: 1, resourcesIds: '12,15', proIds: '' }],
  ['1', { applyType: 2, resourcesIds: '', proIds: '12,15' }],
  [undefined, { applyType: 2, resourcesIds: '', proIds: '12,15' }],
])('a declaration of type %o names what it is made for', (type, named) => {
  expect(newDeclaration(type, '12,15')).toMatchObject(named)
})

const record: FundRecord = {
  id: '1',
  operationType: 'Release',
  totalAmount: 900000,
  useDuration: null,
  sourceOfFunds: '1,9',
  sourceOfFundsText: '个人资金,从前的来源',
}

test('a stored record fills its fields with text', () => {
  expect(draftOf(record)).toMatchObject({ totalAmount: '900000', useDuration: '', wechatId: '' })
})

test('a record is read with its own labels where the dictionary has none', () => {
  const entry = (dictCode: string, label: string) => ({ dictCode, label }) as DictItem
  const none = { investmentDirection: [], investmentMethod: [], returnMethod: [] }
  const source = [entry('1', '个人资金'), entry('2', '企业资金')]
  expect(labelsOf(wordsOf(record, undefined).sourceOfFunds)).toBe('个人资金,从前的来源')
  expect(labelsOf(wordsOf(record, { ...none, sourceOfFunds: source }).sourceOfFunds)).toBe(
    '个人资金,企业资金,从前的来源',
  )
})
