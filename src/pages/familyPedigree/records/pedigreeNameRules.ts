import { maxLengthRule, requiredRule, validateOnChange } from '@/components/form/fieldRules'

/** Returns the rules for names of people and pedigrees. */
export const nameRules = (missing: string, tooLong: string) => [
  validateOnChange(requiredRule(missing)),
  { ...maxLengthRule(10), message: tooLong },
]
