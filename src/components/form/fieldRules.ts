import type { FieldRule } from 'vant'
import { telephone } from '@/utils/phoneNumber'
import { lengthOf } from './typedText'

/** What most forms ask of their fields, in the words that all of them use. */
export const needed = (message: string): FieldRule => ({ required: true, message })

/** A rule that speaks up while the user types, not only when he leaves the field. */
export const atOnce = (rule: FieldRule): FieldRule => ({ ...rule, trigger: ['onChange', 'onBlur'] })

/** For amounts and counts: both a missing one and one that is no number get the same words. */
export const neededNumber = (message: string): FieldRule => ({
  required: true,
  pattern: /^\s*[+-]?(\d+\.?\d*|\.\d+)\s*$/,
  message,
})

export interface LengthRule extends FieldRule {
  longest: number
  validator: (text: string | number | null | undefined) => boolean
}

/** It speaks up as soon as a text grows too long. */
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
