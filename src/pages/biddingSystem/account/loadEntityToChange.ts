import { getEntityRecord } from '@/api/people/businessEntityCalls'
import { getUserProfile, type OwnEntityRecord } from '@/api/people/certificationCalls'

/**
 * Loads the entity to edit. `id` selects it for bank accounts if the user has several; contacts belong to the first one
 * only.
 */
export async function loadEntityToChange(id?: string) {
  if (id) return getEntityRecord(id)
  const { data, ...reply } = await getUserProfile()
  return { ...reply, data: data?.jyztDto ?? null }
}

export type EntityToChange = Partial<OwnEntityRecord>
