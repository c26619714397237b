import type { FieldRule } from 'vant'
import { telephone } from '@/utils/phoneNumber'
import { lengthOf } from './typedText'

/** Rule for a required field. */
export const needed = (message: string): FieldRule => ({ required: true, message })

/** Makes a rule run while the user types, not only on blur. */
export const atOnce = (rule: FieldRule): FieldRule => ({ ...rule, trigger: ['onChange', 'onBlur'] })

/** Rule for required amounts and counts: a missing value and one that isn't a number show the same message. */
export const neededNumber = (message: string): FieldRule => ({
  required: true,
  pattern: /^\s*[+-]?(\d+\.?\d*|\.\d+)\s*$/,
  message,
})

export interface LengthRule extends FieldRule {
  longest: number
  validator: (text: string | number | null | undefined) => boolean
}

/** Rule for a maximum length; shows its message as soon as the text is too long. */
export const upTo = (longest: number): LengthRule => ({
  longest,
  validator: (text) => lengthOf(String(text ?? '')) <= longest,
  message: `最大输入${longest}字符`,
  trigger: ['onChange', 'onBlur'],
})

export const phoneNumber: FieldRule = {
  pattern: telephone,
  validateEmpty: false,
  message: '联系电话格式不正确',
  trigger: 'onBlur',
}
