import { expect, test, vi } from 'vitest'
import { isMobilePhone } from '@/utils/phoneNumber'
import {
  createEmptyForm,
  createRequestBody,
  getMissingFieldText,
  type LoginMode,
} from './loginInput'

vi.mock('@/api/people/encryptPassword', () => ({
  encryptPassword: async (form: object) => ({ ...form, password: 'cipher' }),
}))

const filledForm = { phone: '13900000000', imageCode: '1234', smsCode: '5678', password: 'secret' }

test('returns the error message for the first required field that is empty; a password reset requires none', () => {
  expect(getMissingFieldText('register', { ...filledForm, imageCode: '', password: '' })).toBe(
    '请输入图形验证码',
  )
  expect(getMissingFieldText('sms', { ...filledForm, password: '' })).toBeUndefined()
  expect(getMissingFieldText('reset', createEmptyForm())).toBeUndefined()
})

test.each<[LoginMode, string]>([
  ['password', 'phone password imageKey type'],
  ['sms', 'phone imageCode smsCode imageKey type'],
  ['register', 'phone imageCode smsCode password imageKey type'],
])('the %s form sends the fields "%s", but no password in plain text', async (mode, fields) => {
  const form = await createRequestBody(mode, filledForm, 'key')
  expect(Object.keys(form ?? {}).join(' ')).toBe(fields)
  expect(JSON.stringify(form)).not.toContain('secret')
})

test.each([
  ['13900000000', true],
  ['12900000000', false],
  ['139000000001', false],
  ['', false],
])('"%s" is a mobile phone number: %s', (phone, isMobile) =>
  expect(isMobilePhone(phone)).toBe(isMobile),
)
