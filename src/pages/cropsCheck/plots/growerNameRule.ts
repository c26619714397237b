import { type LengthRule, maxLengthRule } from '@/components/form/fieldRules'

/** Checked while the name is typed. */
export const growerRule: LengthRule = {
  ...maxLengthRule(18),
  message: '不多于18个字',
  trigger: 'onChange',
}
