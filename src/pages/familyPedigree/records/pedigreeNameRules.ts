import { atOnce, needed, upTo } from '@/components/form/fieldRules'

/** Returns the rules for names of people and pedigrees. */
export const nameRules = (missing: string, tooLong: string) => [
  atOnce(needed(missing)),
  { ...upTo(10), message: tooLong },
]
