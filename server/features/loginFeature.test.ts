/*
 * Tests logging in and out, resetting a password and cancelling an account through HTTP requests
 * to one shared platform. Passwords are encrypted with a key fetched for each attempt, and SMS
 * codes are read from the recorded console output. Accounts keep their changes between tests, so
 * the tests that reset a password or cancel an account use phone numbers of their own.
 */
import { JSEncrypt } from 'jsencrypt'
import { beforeAll, beforeEach, expect, type MockInstance, test, vi } from 'vitest'
import { createPlatform, type Platform } from '../core/platform'
import { addAccountRoutes } from './accountFeature'
import { addLoginRoutes } from './loginFeature'

let platform: Platform
let log: MockInstance<typeof console.log>

beforeAll(async () => {
  platform = await createPlatform([addLoginRoutes, addAccountRoutes])
})
// Recording the log hides it from the test output and lets `lastSmsCode` find the code.
beforeEach(() => {
  log = vi.spyOn(console, 'log').mockReturnValue()
})

/**
 * The shape of the replies. The tests check the `code` in the body, not the HTTP status.
 */
interface Reply<Data> {
  code: number
  msg: string
  data: Data
}

/**
 * Without a token no authorization header is sent, so the request comes from a guest. The type of
 * the data is assumed, not checked at run time.
 */
async function call<Data = Record<string, string>>(
  method: 'GET' | 'POST' | 'PUT',
  url: string,
  payload?: object,
  token?: string,
) {
  const headers = token ? { authorization: `Bearer ${token}` } : {}
  return (await platform.inject({ method, url, payload, headers })).json<Reply<Data>>()
}

/**
 * The key id goes back with the encrypted password so that the server can find the matching
 * private key. An id works for one login, so a new key is fetched on each call.
 */
async function encryptPassword(password: string) {
  const { data } = await call('GET', '/base/api/register/getRsaPublicKey')
  const encryptor = new JSEncrypt()
  encryptor.setPublicKey(data.rsaPublicKey ?? '')
  return { password: encryptor.encrypt(password), rsaPrivateUUID: data.rsaPrivateUUID }
}

const loginWith = async (phone: string, password: string) =>
  call('POST', '/base/api/phone/login', { phone, type: '1', ...(await encryptPassword(password)) })

/**
 * Looks at the latest log call alone, so read the code before anything else is logged. Gives
 * undefined if that call holds no code.
 */
const lastSmsCode = () => /验证码 (\d{6})/.exec(String(log.mock.lastCall))?.[1]
/**
 * Shows whether a token is still valid: the profile loads with code 200, or the reply has code
 * 401.
 */
const loadProfile = (token?: string) =>
  call('GET', '/brenu/api/tUserOwn/getNicknameAndPhoneAndImg', undefined, token)

test('logs in with an encrypted password; logging out leaves other logins valid', async () => {
  // Two logins to the same account give separate tokens, so ending the first can be told apart
  // from ending both.
  const firstLogin = await loginWith('13800000003', '12345678')
  const secondLogin = await loginWith('13800000003', '12345678')
  expect(firstLogin).toMatchObject({ code: 200, data: { type: 'Bearer', jyztShzt: '1' } })
  expect(await loadProfile(firstLogin.data.token)).toMatchObject({
    data: { cellphone: '13800000003', businessId: firstLogin.data.jyztId },
  })

  const logoutReply = await call('POST', '/base/api/logout', {}, firstLogin.data.token)
  expect(logoutReply).toMatchObject({ code: 200, data: { cellphone: '13800000003' } })
  expect(await loadProfile(firstLogin.data.token)).toMatchObject({ code: 401, msg: '用户未登录' })
  expect(await loadProfile(secondLogin.data.token)).toMatchObject({ code: 200 })
  // A request without a token gets the same reply as one with an ended login.
  expect(await loadProfile()).toMatchObject({ code: 401, msg: '用户未登录' })
})

test('rejects a wrong password, a reused key id and a wrong captcha', async () => {
  expect(await loginWith('13800000001', 'wrong')).toMatchObject({ code: 500, data: null })

  // Built once and sent twice on purpose. `loginWith` would fetch a new key and so never reuse an
  // id.
  const form = { phone: '13800000001', ...(await encryptPassword('12345678')) }
  expect(await call('POST', '/base/api/phone/login', form)).toMatchObject({ code: 200 })
  expect(await call('POST', '/base/api/phone/login', form)).toMatchObject({ code: 500 })

  const captcha = await platform.inject('/base/api/captchaLetterCode')
  // The picture is the body of the reply, so its id comes in a header, whose name is in lower case
  // here.
  const imageKey = String(captcha.headers.imagekey)
  // A PNG file starts with one special byte followed by these three letters.
  expect(captcha.rawPayload.subarray(1, 4).toString()).toBe('PNG')
  const smsCodeUrl = `/base/api/register/sendMsgBrenu?phone=13800000001&imageCode=0&imageKey=${imageKey}`
  expect(await call('GET', smsCodeUrl)).toMatchObject({ code: 500, msg: '图形验证码错误' })
  // SMS codes are written to the log, so an empty log shows that the wrong captcha stopped the
  // message.
  expect(log).not.toHaveBeenCalled()
})

test('a new password requires the SMS code and ends all earlier logins', async () => {
  const phone = '13800000005'
  const { data } = await loginWith(phone, '12345678')
  await call('GET', `/base/api/register/sendMsg?phone=${phone}`)
  const smsCode = lastSmsCode()
  // Encrypts with a new key each time, so a refusal comes from the SMS code and not from a reused
  // key id.
  const changePassword = async (form: object) =>
    call('PUT', '/base/api/phone/forgotPassword', {
      phone,
      ...(await encryptPassword('new-secret')),
      ...form,
    })
  expect(await changePassword({ smsCode: '000000' })).toMatchObject({ msg: '短信验证码错误' })
  expect(await changePassword({ smsCode })).toMatchObject({ code: 200 })
  // The code was used up by the successful change.
  expect(await changePassword({ smsCode })).toMatchObject({ code: 500 })

  // This token was issued before the change, so it must have ended with it.
  expect(await loadProfile(data.token)).toMatchObject({ code: 401 })
  expect(await loginWith(phone, 'new-secret')).toMatchObject({ code: 200 })
})

test('one-tap login registers a new phone number, and the account can be cancelled', async () => {
  // Here the access token is the phone number itself, which the next checks look up.
  const oneTap = { openid: 'browser', access_token: '13900000000', type: '1', app: 'fenvale' }
  // Code 500 means that the number is not registered yet, so the login below must be what creates
  // the account.
  expect(await call('GET', '/base/api/isRegister?phone=13900000000')).toMatchObject({ code: 500 })
  const { data } = await call('POST', '/base/api/phone/login', oneTap)
  expect(await call('GET', '/base/api/isRegister?phone=13900000000')).toMatchObject({ code: 200 })

  // Cancelling takes three requests in this order: send a code, confirm it, then cancel the
  // account.
  await call('GET', '/base/api/cancelSendMsg', undefined, data.token)
  const verificationUrl = `/base/api/cancelVarifyMsg?smsCode=${lastSmsCode()}`
  expect(await call('GET', verificationUrl, undefined, data.token)).toMatchObject({ code: 200 })
  expect(await call('GET', '/base/api/cancelAccount', undefined, data.token)).toMatchObject({
    code: 200,
  })
  // The token must stop working together with the account.
  expect(await loadProfile(data.token)).toMatchObject({ code: 401 })
})
