import type { Choice } from '@/components/form/choice'
import { enterpriseNatures, naturalPerson } from '@/components/person/entity/entityNatures'

/** The types by which everybody finds entities. */
export const entityTypes: Choice[] = [
  ...enterpriseNatures.slice(0, -1),
  naturalPerson,
  ...enterpriseNatures.slice(-1),
]
