import { expect, test, vi } from 'vitest'
import { isMobilePhone } from '@/utils/phoneNumber'
import { createRequestBody, emptyForm, getMissingFieldText, type Mode } from './loginInput'

vi.mock('@/api/people/encryptPassword', () => ({
  encryptPassword: async (form: object) => ({ ...form, password: 'cipher' }),
}))

const filled = { phone: '13900000000', imageCode: '1234', smsCode: '5678', password: 'secret' }

test('names the first empty field; a password reset leaves this check to the server', () => {
  expect(getMissingFieldText('register', { ...filled, imageCode: '', password: '' })).toBe(
    '请输入图形验证码',
  )
  expect(getMissingFieldText('sms', { ...filled, password: '' })).toBeUndefined()
  expect(getMissingFieldText('reset', emptyForm())).toBeUndefined()
})

test.each<[Mode, string]>([
  ['password', 'phone password imageKey type'],
  ['sms', 'phone imageCode smsCode imageKey type'],
  ['register', 'phone imageCode smsCode password imageKey type'],
])('the %s form sends %s and no plain-text password', async (mode, fields) => {
  const form = await createRequestBody(mode, filled, 'key')
  expect(Object.keys(form ?? {}).join(' ')).toBe(fields)
  expect(JSON.stringify(form)).not.toContain('secret')
})

test.each([
  ['13900000000', true],
  ['12900000000', false],
  ['139000000001', false],
  ['', false],
])('accepts "%s" as a mobile number: %s', (phone, can) => expect(isMobilePhone(phone)).toBe(can))
