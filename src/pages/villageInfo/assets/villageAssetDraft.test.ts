import { expect, test } from 'vitest'
import {
  createUseSwitch,
  getCurrentUseLabels,
  getFieldsToSend,
  toAssetForm,
} from './villageAssetDraft'

test('sends the fields that have a value and those that the user has cleared', () => {
  const asset = { id: '1', price: 300, bz: '备注', contractStartTime: '2024-03-01 00:00:00' }
  const form = toAssetForm(asset)
  expect(form).toMatchObject({ price: '300', contractStartTime: '2024-03-01', addr: '' })
  expect(getFieldsToSend({ ...form, bz: '' }, asset)).toEqual({
    price: '300',
    bz: '',
    contractStartTime: '2024-03-01',
  })
})

test('removes the contract when the asset is no longer used', () => {
  const asset = { zt: '1', workUserName: '谷丰', contractTerm: '' }
  const form = toAssetForm(asset)
  expect(getFieldsToSend({ ...form, zt: '3', contractTerm: '5年' }, asset)).toEqual({
    zt: '3',
    workUserName: '',
  })
  expect(getFieldsToSend({ ...form, zt: '4' }, asset)).toEqual({ zt: '4', workUserName: '谷丰' })
})

test('a tenant does not become the person who occupies the asset without a contract', () => {
  const form = toAssetForm({ zt: '1', workUserName: '谷丰' })
  const changeUse = createUseSwitch(form)
  const names = ['4', '6', '3', '1'].map((use) => {
    changeUse(use)
    return form.workUserName
  })
  expect(names).toEqual(['谷丰', '', '谷丰', '谷丰'])
})

test.each([
  ['1', '承租人姓名', '当前流转价格'],
  ['4', '使用人姓名', '当前流转价格'],
  ['6', '侵占人姓名', '意向流转价格'],
  ['3', undefined, '意向流转价格'],
])('returns the labels for the current use with the code %s', (zt, user, price) => {
  expect(getCurrentUseLabels(zt)).toMatchObject({ price, ...(user && { user }) })
  expect(getCurrentUseLabels(zt).user).toBe(user)
})
