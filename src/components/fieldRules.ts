import type { FieldRule } from 'vant'

/** What most forms ask of their fields, in the words that all of them use. */
export const needed = (message: string): FieldRule => ({ required: true, message })

export const upTo = (length: number): FieldRule => ({
  validator: (text: string | null) => (text ?? '').length <= length,
  message: `最大输入${length}字符`,
})
