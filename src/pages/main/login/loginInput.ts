import type { AccountForm } from '@/api/people/accountCalls'
import { encryptPassword } from '@/api/people/encryptPassword'

/** The forms of the login page; it shows one at a time. */
export type Mode = 'password' | 'sms' | 'register' | 'reset'

type FormInput = Record<'phone' | 'imageCode' | 'smsCode' | 'password', string>

export const emptyForm = (): FormInput => ({ phone: '', imageCode: '', smsCode: '', password: '' })

export const emptyForms = (): Record<Mode, FormInput> => ({
  password: emptyForm(),
  sms: emptyForm(),
  register: emptyForm(),
  reset: emptyForm(),
})

const missingFieldTexts: Record<keyof FormInput, string> = {
  phone: '请输入正确的手机号',
  imageCode: '请输入图形验证码',
  smsCode: '请输入验证码',
  password: '请输入密码',
}

/** Required fields. A new password is validated only by the server. */
const requiredFields: Record<Mode, (keyof FormInput)[]> = {
  password: ['phone', 'password'],
  sms: ['phone', 'imageCode', 'smsCode'],
  register: ['phone', 'imageCode', 'smsCode', 'password'],
  reset: [],
}

/** Returns the message for the first required field that is empty; undefined if the form can be sent. */
export function getMissingFieldText(mode: Mode, input: FormInput) {
  const missingField = requiredFields[mode].find((field) => !input[field])
  return missingField && missingFieldTexts[missingField]
}

/** Returns the data for the server; undefined if there is no key to encrypt the password. */
export async function createRequestBody(
  mode: Mode,
  { phone, imageCode, smsCode, password }: FormInput,
  imageKey: string | undefined,
): Promise<AccountForm | undefined> {
  const type = '1'
  if (mode === 'sms') return { phone, imageCode, smsCode, imageKey, type }
  if (mode === 'password') return encryptPassword({ phone, password, imageKey, type })
  return encryptPassword({ phone, imageCode, smsCode, password, imageKey, type })
}
