import { storage } from '@/device/storage'
import { useUserStore } from '@/store/useUserStore'
import { renewLogin } from '../client/session'
import { getProfileSummary, type ProfileSummary } from './profileCalls'

/** Certification state of an entity. */
export type CertificationState = 'none' | 'waiting' | 'passed' | 'refused'

const certificationStates: Partial<Record<string, CertificationState>> = {
  0: 'waiting',
  1: 'passed',
  2: 'refused',
}

/** Converts `shzt`, a string or a number. A missing or unknown value means that no certification was submitted. */
export const certificationOf = (
  entity: { shzt?: string | number | null } | null | undefined,
): CertificationState => certificationStates[String(entity?.shzt)] ?? 'none'

/** Whether the user is an administrator of the platform, who sees all entities. */
export const isAdministrator = () => useUserStore().company_auth_info.role === 'administrator'

/** Number of changes of the current entity. Replies to requests from before the last change may be outdated. */
let entityChangeCount = 0

/** Sets the current entity for all pages. A page that shows an entity calls this only when it is on the screen. */
export function setCurrentEntity(id: string) {
  entityChangeCount++
  useUserStore().setJyztId(id)
}

/** Sets the current entity, also for the next start. */
export function persistCurrentEntity(id: string) {
  storage.set('jyztId', id)
  setCurrentEntity(id)
}

/** Sets the entity that the user has chosen among several: on the event `selectRefresh`, or again after a new login. */
export function chooseEntity(id: string) {
  storage.set('jyztSelectedId', id)
  useUserStore().chosenEntityId = id
  persistCurrentEntity(id)
}

/**
 * Loads the user's profile with the entity that the user has chosen, or with the server's default one. Returns
 * undefined if the request fails, or if the login or the current entity changes meanwhile. `onUnreportedError` runs
 * after a lost connection or an empty reply, for which the user hasn't seen a message.
 */
export async function findCurrentEntity(
  onUnreportedError?: () => unknown,
): Promise<ProfileSummary | undefined> {
  const user = useUserStore()
  const { chosenEntityId } = user
  const { token } = user.company_auth_info
  const initialChangeCount = entityChangeCount
  const reply = await getProfileSummary({ businessId: chosenEntityId }).catch(() => undefined)
  if (reply?.code !== 200 || !reply.data) {
    if (!reply || reply.code === 200) onUnreportedError?.()
    return undefined
  }
  if (chosenEntityId !== user.chosenEntityId || token !== user.company_auth_info.token)
    return undefined
  // The state may be a number; 0 is a valid state.
  const shzt = String((reply.data.shzt as string | number | null) ?? '')
  if (chosenEntityId && !shzt) {
    // The chosen entity no longer belongs to this user.
    storage.remove('jyztSelectedId')
    user.chosenEntityId = ''
    return findCurrentEntity(onUnreportedError)
  }
  const businessId = reply.data.businessId || chosenEntityId
  if (initialChangeCount !== entityChangeCount && String(user.jyztId) !== String(businessId))
    return undefined
  const { nickname, headImg } = reply.data
  renewLogin(token, { nickname, headImg, jyztShzt: shzt })
  return { ...reply.data, businessId, shzt }
}

/** Like `findCurrentEntity`, but also sets the current entity. */
export async function loadCurrentEntity(onUnreportedError?: () => unknown) {
  const profile = await findCurrentEntity(onUnreportedError)
  if (profile) persistCurrentEntity(profile.businessId)
  return profile
}
