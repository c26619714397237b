import { randomInt } from 'node:crypto'
import { now } from './now'
import { Refusal } from './reply'

const lifetime = 10 * 60_000
const sent = new Map<string, { code: string; until: number }>()

/** Journeys can't read phones and pictures: they set this code, which then always counts. */
const fixedCode = process.env.FENVALE_SMS_CODE
const isFixedCode = (code: string) => code !== '' && code === fixedCode
/** Some forms take no more than a captcha's four digits. */
export const isFixedCaptcha = (code: string) => isFixedCode(code) || code === fixedCode?.slice(0, 4)

/** Nobody has these phones: the code shows in the server's log. */
export function sendSmsCode(phone: string) {
  if (!/^1[3-9]\d{9}$/.test(phone)) throw new Refusal('请输入正确的手机号')
  const code = String(randomInt(100_000, 1_000_000))
  sent.set(phone, { code, until: now().valueOf() + lifetime })
  console.log(`验证码 ${code} → ${phone}`)
}

export function checkSmsCode(phone: string, code = '') {
  const valid = sent.get(phone)
  if (isFixedCode(code)) return
  if (!valid || valid.code !== code) throw new Refusal('短信验证码错误')
  if (valid.until < now().valueOf()) throw new Refusal('短信验证码已过期，请重新获取')
}

/** A code serves once; call it last, so that a refused form can be sent again. */
export function spendSmsCode(phone: string, code?: string) {
  checkSmsCode(phone, code)
  sent.delete(phone)
}
