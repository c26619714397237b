import type { AccountForm } from '@/api/people/accountCalls'
import { encryptPassword } from '@/api/people/encryptPassword'

/** What the login page is used for; one form shows at a time. */
export type Mode = 'password' | 'sms' | 'register' | 'reset'

type Typed = Record<'phone' | 'imageCode' | 'smsCode' | 'password', string>

export const emptyForm = (): Typed => ({ phone: '', imageCode: '', smsCode: '', password: '' })

export const emptyForms = (): Record<Mode, Typed> => ({
  password: emptyForm(),
  sms: emptyForm(),
  register: emptyForm(),
  reset: emptyForm(),
})

const requests: Record<keyof Typed, string> = {
  phone: '请输入正确的手机号',
  imageCode: '请输入图形验证码',
  smsCode: '请输入验证码',
  password: '请输入密码',
}

/** For a new password the server alone judges the form. */
const required: Record<Mode, (keyof Typed)[]> = {
  password: ['phone', 'password'],
  sms: ['phone', 'imageCode', 'smsCode'],
  register: ['phone', 'imageCode', 'smsCode', 'password'],
  reset: [],
}

/** Asks for the first field that must not stay empty; nothing when the form may go. */
export function requestFor(mode: Mode, typed: Typed) {
  const missing = required[mode].find((field) => !typed[field])
  return missing && requests[missing]
}

/** What travels to the server. There is none when no key came to encrypt the password with. */
export async function sendable(
  mode: Mode,
  { phone, imageCode, smsCode, password }: Typed,
  imageKey: string | undefined,
): Promise<AccountForm | undefined> {
  const type = '1'
  if (mode === 'sms') return { phone, imageCode, smsCode, imageKey, type }
  if (mode === 'password') return encryptPassword({ phone, password, imageKey, type })
  return encryptPassword({ phone, imageCode, smsCode, password, imageKey, type })
}
