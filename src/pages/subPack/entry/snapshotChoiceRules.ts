import type { FieldRule } from 'vant'
import { needed } from '@/components/form/fieldRules'

/** Said as soon as the field is empty, not only when the form is sent. */
export const kept = (message: string): FieldRule => ({
  ...needed(message),
  trigger: ['onChange', 'onBlur'],
})

export const choicesOf = (...texts: string[]) => texts.map((text) => ({ text, value: text }))
