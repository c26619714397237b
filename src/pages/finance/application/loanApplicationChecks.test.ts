import { expect, test } from 'vitest'
import { getApplicationError, getSmsRequestError } from './loanApplicationChecks'

const completeForm = {
  firmName: '望春家庭农场',
  userName: '田望春',
  userPhone: '13900004321',
  imageCode: '1234',
  imageKey: 'key',
  smsCode: '123456',
  lxdh: '' as const,
  phone: '' as const,
}
const emptyForm = {
  ...completeForm,
  firmName: '',
  userName: '',
  userPhone: '',
  imageCode: '',
  smsCode: '',
}

// Each row but the first corrects the error of the previous row. The text is the error that is then reported, if any.
const corrections: [Partial<typeof completeForm>, string | undefined][] = [
  [{}, '请输入企业名称'],
  [{ firmName: '望春家庭农场' }, '请输入姓名'],
  [{ userName: '田望春' }, '请输入手机号'],
  [{ userPhone: '1290000432' }, '手机号必须为11位数字'],
  [{ userPhone: '12900004321' }, '请输入正确的手机号'],
  [{ userPhone: '13900004321' }, '请输入图形验证码'],
  [{ imageCode: '123' }, '图形验证码必须为4位数字'],
  [{ imageCode: '1234' }, '请输入短信验证码'],
  [{ smsCode: '12345' }, '短信验证码必须为6位数字'],
  [{ smsCode: '123456' }, undefined],
]

test('reports only the first error of an application, starting with a missing consent', () => {
  expect(getApplicationError(emptyForm, false)).toBe('请先同意《平台服务协议》和《平台隐私政策》')
  let form = emptyForm
  for (const [correction, errorText] of corrections) {
    form = { ...form, ...correction }
    expect(getApplicationError(form, true)).toBe(errorText)
  }
})

test.each([
  [{ userPhone: '' }, '请输入手机号'],
  [{ userPhone: '1390000432' }, '请输入正确的手机号'],
  [{ imageCode: '' }, '请输入图形验证码'],
  [{ imageCode: '12' }, '图形验证码必须为4位数字'],
  [{ firmName: '', smsCode: '' }, undefined],
])(
  'reports the error, if any, that prevents an SMS code request with the input %j',
  (change, errorText) => {
    expect(getSmsRequestError({ ...completeForm, ...change })).toBe(errorText)
  },
)
