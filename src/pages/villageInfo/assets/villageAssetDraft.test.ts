import { expect, test } from 'vitest'
import { assetForm, fieldsToSend, labelsOfUse } from './villageAssetDraft'

test('an asset is sent with its filled-in and its cleared fields', () => {
  const asset = { id: '1', price: 300, bz: '备注', contractStartTime: '2024-03-01 00:00:00' }
  const form = assetForm(asset)
  expect(form).toMatchObject({ price: '300', contractStartTime: '2024-03-01', addr: '' })
  expect(fieldsToSend({ ...form, bz: '' }, asset)).toEqual({
    price: '300',
    bz: '',
    contractStartTime: '2024-03-01',
  })
})

test.each([
  ['1', '承租人姓名', '当前流转价格'],
  ['4', '使用人姓名', '当前流转价格'],
  ['6', '侵占人姓名', '意向流转价格'],
  ['3', undefined, '意向流转价格'],
])('in state %s the form has the fields %s and %s', (zt, user, price) => {
  expect(labelsOfUse(zt)).toMatchObject({ price, ...(user && { user }) })
  expect(labelsOfUse(zt).user).toBe(user)
})
