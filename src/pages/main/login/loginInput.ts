import type { AccountForm } from '@/api/people/accountCalls'
import { encryptPassword } from '@/api/people/encryptPassword'

/** The login page has four forms and shows one of them at a time. */
export type LoginMode = 'password' | 'sms' | 'register' | 'reset'

type FormInput = Record<'phone' | 'imageCode' | 'smsCode' | 'password', string>

export const createEmptyForm = (): FormInput => ({
  phone: '',
  imageCode: '',
  smsCode: '',
  password: '',
})

export const createEmptyForms = (): Record<LoginMode, FormInput> => ({
  password: createEmptyForm(),
  sms: createEmptyForm(),
  register: createEmptyForm(),
  reset: createEmptyForm(),
})

const missingFieldTexts: Record<keyof FormInput, string> = {
  phone: '请输入正确的手机号',
  imageCode: '请输入图形验证码',
  smsCode: '请输入验证码',
  password: '请输入密码',
}

/** Fields that must not be empty. The server checks the form for a forgotten password. */
const requiredFields: Record<LoginMode, (keyof FormInput)[]> = {
  password: ['phone', 'password'],
  sms: ['phone', 'imageCode', 'smsCode'],
  register: ['phone', 'imageCode', 'smsCode', 'password'],
  reset: [],
}

/** Returns the error message for the first required field that is empty; undefined if there is none. */
export function getMissingFieldText(mode: LoginMode, input: FormInput) {
  const missingField = requiredFields[mode].find((field) => !input[field])
  return missingField && missingFieldTexts[missingField]
}

/** Returns the request body; undefined if the key that encrypts the password can't be loaded. */
export async function createRequestBody(
  mode: LoginMode,
  { phone, imageCode, smsCode, password }: FormInput,
  imageKey: string | undefined,
): Promise<AccountForm | undefined> {
  const type = '1'
  if (mode === 'sms') return { phone, imageCode, smsCode, imageKey, type }
  if (mode === 'password') return encryptPassword({ phone, password, imageKey, type })
  return encryptPassword({ phone, imageCode, smsCode, password, imageKey, type })
}
