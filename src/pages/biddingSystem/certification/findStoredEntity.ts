import { getEntityRecord, getOwnEntities } from '@/api/people/businessEntityCalls'
import { getUserProfile, type OwnEntityRecord } from '@/api/people/certificationCalls'
import { type DocumentData, getDocumentFields, isSameEntity } from './certificationHandOver'

/** Loads the user's entity that has these documents, if there is one. The profile contains only the default entity. */
export async function findStoredEntity(documentData: DocumentData) {
  const readEntity = (entity?: Partial<OwnEntityRecord> | null) =>
    entity && isSameEntity(documentData, entity as OwnEntityRecord) ? entity : undefined

  const { code, data: profile } = await getUserProfile()
  const defaultEntity = readEntity(profile?.jyztDto)
  if (code !== 200 || !profile?.jyztDto || defaultEntity) return { code, data: defaultEntity }

  const { jyztmc } = getDocumentFields(documentData)
  const ownEntities = await getOwnEntities()
  const id = ownEntities.data?.find((entity) => entity.jyztmc === jyztmc)?.id
  if (!id) return { code: ownEntities.code, data: undefined }
  const reply = await getEntityRecord(id)
  return { code: reply.code, data: readEntity(reply.data) }
}
