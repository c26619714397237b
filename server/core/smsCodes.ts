import { randomInt } from 'node:crypto'
import { now } from './now'
import { RequestError } from './reply'

const lifetimeMs = 10 * 60_000
const sentCodes = new Map<string, { code: string; expiresAt: number }>()

/** End-to-end tests can't read SMS messages and captchas, so they set this code, which is then always valid. */
const fixedCode = process.env.FENVALE_SMS_CODE
const isFixedCode = (code: string) => code !== '' && code === fixedCode
/** Also accepts the first four digits, because some forms limit a captcha to four. */
export const isFixedCaptcha = (code: string) => isFixedCode(code) || code === fixedCode?.slice(0, 4)

/** Writes the code to the server's log, because the mock server can't send SMS messages. */
export function sendSmsCode(phone: string) {
  if (!/^1[3-9]\d{9}$/.test(phone)) throw new RequestError('请输入正确的手机号')
  const code = String(randomInt(100_000, 1_000_000))
  sentCodes.set(phone, { code, expiresAt: now().valueOf() + lifetimeMs })
  console.log(`验证码 ${code} → ${phone}`)
}

export function checkSmsCode(phone: string, code = '') {
  const sentCode = sentCodes.get(phone)
  if (isFixedCode(code)) return
  if (!sentCode || sentCode.code !== code) throw new RequestError('短信验证码错误')
  if (sentCode.expiresAt < now().valueOf()) throw new RequestError('短信验证码已过期，请重新获取')
}

/** Checks a code and invalidates it. Call this last, so that a rejected form can be sent again. */
export function consumeSmsCode(phone: string, code?: string) {
  checkSmsCode(phone, code)
  sentCodes.delete(phone)
}
