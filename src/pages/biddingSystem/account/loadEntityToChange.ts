import { getEntityRecord } from '@/api/people/businessEntityCalls'
import { getUserProfile, type OwnEntityRecord } from '@/api/people/certificationCalls'

/** `id`: the entity whose bank account is meant, where the user has several. Contacts belong to his first alone. */
export async function loadEntityToChange(id?: string) {
  if (id) return getEntityRecord(id)
  const { data, ...reply } = await getUserProfile()
  return { ...reply, data: data?.jyztDto ?? null }
}

export type EntityToChange = Partial<OwnEntityRecord>
