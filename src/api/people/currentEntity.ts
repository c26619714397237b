import { storage } from '@/device/storage'
import { useUserStore } from '@/store/useUserStore'
import { renewLogin } from '../client/session'
import { getProfileSummary, type ProfileSummary } from './profileCalls'

/** How far the certification of somebody's entity is. */
export type Certification = 'none' | 'waiting' | 'passed' | 'refused'

const certifications: Partial<Record<string, Certification>> = {
  0: 'waiting',
  1: 'passed',
  2: 'refused',
}

/** Reads `shzt`, which comes as a text, as a number, or not at all where nothing was handed in. */
export const certificationOf = (
  entity: { shzt?: string | number | null } | null | undefined,
): Certification => certifications[String(entity?.shzt)] ?? 'none'

/** Whether the account runs the platform, and so sees every entity. */
export const isAdministrator = () => useUserStore().company_auth_info.role === 'administrator'

/** The entity that all pages work for from now on, also after a restart. */
function keepCurrentEntity(id: string) {
  storage.set('jyztId', id)
  useUserStore().setJyztId(id)
}

/** The user's own choice among several entities: what pages do when `selectRefresh` tells one. */
export function chooseEntity(id: string) {
  storage.set('jyztSelectedId', id)
  keepCurrentEntity(id)
}

const chosenEntity = () => storage.get<string>('jyztSelectedId') ?? ''

/**
 * The user with the entity that he chose, or else the one that the server names. It becomes the current one.
 * Nothing when no answer came, or only after another page had taken up an entity.
 */
export async function loadCurrentEntity(): Promise<ProfileSummary | undefined> {
  const chosen = chosenEntity()
  const user = useUserStore()
  const { token } = user.company_auth_info
  const before = user.jyztId
  const reply = await getProfileSummary({ businessId: chosen }).catch(() => undefined)
  if (reply?.code !== 200 || !reply.data) return undefined
  if (chosen !== chosenEntity() || token !== user.company_auth_info.token) return undefined
  // The state may come as a number, of which 0 tells as much as the others.
  const shzt = String((reply.data.shzt as string | number | null) ?? '')
  if (chosen && !shzt) {
    // The choice is no entity of this user any more.
    storage.remove('jyztSelectedId')
    return loadCurrentEntity()
  }
  const businessId = reply.data.businessId || chosen
  if (user.jyztId !== before && user.jyztId !== businessId) return undefined
  keepCurrentEntity(businessId)
  const { nickname, headImg } = reply.data
  renewLogin(token, { nickname, headImg, jyztShzt: shzt })
  return { ...reply.data, businessId, shzt }
}
