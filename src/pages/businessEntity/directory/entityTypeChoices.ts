import type { Choice } from '@/components/form/choice'
import { enterpriseNatures, naturalPersonNature } from '@/components/person/entity/entityNatures'

/** Entity types by which users can filter the directory, in display order. */
export const entityTypes: Choice[] = [
  ...enterpriseNatures.slice(0, -1),
  naturalPersonNature,
  ...enterpriseNatures.slice(-1),
]
