import { atOnce, needed, upTo } from '@/components/form/fieldRules'

/** For names of people and of pedigrees. */
export const nameRules = (missing: string, tooLong: string) => [
  atOnce(needed(missing)),
  { ...upTo(10), message: tooLong },
]
