import { getEntityRecord } from '@/api/people/businessEntityCalls'
import { getUserProfile, type OwnEntityRecord } from '@/api/people/certificationCalls'

/**
 * Loads the entity to edit: the one with this `id`, otherwise the one in the user's profile. Users with several
 * entities can edit the bank account of each, but the contact details only of the profile's entity.
 */
export async function loadEntityToChange(id?: string) {
  if (id) return getEntityRecord(id)
  const { data, ...reply } = await getUserProfile()
  return { ...reply, data: data?.jyztDto ?? null }
}

export type EntityToChange = Partial<OwnEntityRecord>
