import { type LengthRule, maxLengthRule } from '@/components/form/fieldRules'

/** Limits the length of a large grower's name. Checked while the user types. */
export const growerRule: LengthRule = {
  ...maxLengthRule(18),
  message: '不多于18个字',
  trigger: 'onChange',
}
