import type { FieldRule } from 'vant'
import { phonePattern } from '@/utils/phoneNumber'
import { countCharacters } from './typedText'

/** Rule for a required field. */
export const requiredRule = (message: string): FieldRule => ({ required: true, message })

/** Makes a rule run while the user types, not only on blur. */
export const validateOnChange = (rule: FieldRule): FieldRule => ({
  ...rule,
  trigger: ['onChange', 'onBlur'],
})

/** Rule for required amounts and counts: a missing value and one that isn't a number show the same message. */
export const requiredNumberRule = (message: string): FieldRule => ({
  required: true,
  pattern: /^\s*[+-]?(\d+\.?\d*|\.\d+)\s*$/,
  message,
})

export interface LengthRule extends FieldRule {
  maxLength: number
  validator: (text: string | number | null | undefined) => boolean
}

/** Rule for a maximum length; shows its message as soon as the text is too long. */
export const maxLengthRule = (maxLength: number): LengthRule => ({
  maxLength,
  validator: (text) => countCharacters(String(text ?? '')) <= maxLength,
  message: `最大输入${maxLength}字符`,
  trigger: ['onChange', 'onBlur'],
})

export const phoneNumberRule: FieldRule = {
  pattern: phonePattern,
  validateEmpty: false,
  message: '联系电话格式不正确',
  trigger: 'onBlur',
}
