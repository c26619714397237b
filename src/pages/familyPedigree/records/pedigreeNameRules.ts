import type { FieldRule } from 'vant'
import { needed, upTo } from '@/components/form/fieldRules'

/** A rule that speaks up while the user types. */
export const atOnce = (rule: FieldRule): FieldRule => ({ ...rule, trigger: ['onChange', 'onBlur'] })

/** For names of people and of pedigrees. */
export const nameRules = (missing: string, tooLong: string) => [
  atOnce(needed(missing)),
  atOnce({ ...upTo(10), message: tooLong }),
]
