import type { Choice } from '@/components/choice'
import { enterpriseNatures, naturalPerson } from '@/components/entityRecord/natures'

/** The types by which everybody finds entities. */
export const entityTypes: Choice[] = [
  ...enterpriseNatures.slice(0, -1),
  naturalPerson,
  ...enterpriseNatures.slice(-1),
]
