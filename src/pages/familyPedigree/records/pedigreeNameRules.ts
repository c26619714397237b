import { maxLengthRule, requiredRule, validateOnChange } from '@/components/form/fieldRules'

/** Returns the validation rules for names of people and pedigrees: required, with at most 10 characters. */
export const createNameRules = (missingMessage: string, tooLongMessage: string) => [
  validateOnChange(requiredRule(missingMessage)),
  { ...maxLengthRule(10), message: tooLongMessage },
]
