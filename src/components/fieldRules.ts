import type { FieldRule } from 'vant'

/** What most forms ask of their fields, in the words that all of them use. */
export const needed = (message: string): FieldRule => ({ required: true, message })

/** For amounts and counts: both a missing one and one that is no number get the same words. */
export const neededNumber = (message: string): FieldRule => ({
  required: true,
  pattern: /^\s*[+-]?(\d+\.?\d*|\.\d+)\s*$/,
  message,
})

/** It speaks up as soon as a text grows too long. */
export const upTo = (length: number): FieldRule => ({
  validator: (text: string | number | null | undefined) => String(text ?? '').length <= length,
  message: `最大输入${length}字符`,
  trigger: ['onChange', 'onBlur'],
})

/** A mobile phone, a landline with its area code, or a service number. */
export const phoneNumber: FieldRule = {
  pattern: /^(?:1[3-9]\d{9}|0\d{2,3}-?\d{7,8}|400[016-9]\d{6}|400-[016-9]\d{2}-\d{4})$/,
  validateEmpty: false,
  message: '联系电话格式不正确',
  trigger: 'onBlur',
}
