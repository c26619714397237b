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

/** How often an entity was taken up. An answer that was asked for before the latest time comes too late. */
let turns = 0

/** The entity that all pages work for from now on. A page calls it as the entity comes to the screen, not before. */
export function workFor(id: string) {
  turns++
  useUserStore().setJyztId(id)
}

/** The same, also after a restart. */
export function keepWorkingFor(id: string) {
  storage.set('jyztId', id)
  workFor(id)
}

/** The user's own choice among several entities: what pages do when `selectRefresh` tells one. */
export function chooseEntity(id: string) {
  storage.set('jyztSelectedId', id)
  keepWorkingFor(id)
}

const chosenEntity = () => storage.get<string>('jyztSelectedId') ?? ''

/**
 * The user with the entity that he chose, or else the one that the server names. Nothing when no answer came, or
 * only after another entity was taken up. `untold` runs where the user has heard no reason: a refusal brings its own.
 */
export async function findCurrentEntity(
  untold?: () => unknown,
): Promise<ProfileSummary | undefined> {
  const chosen = chosenEntity()
  const user = useUserStore()
  const { token } = user.company_auth_info
  const turn = turns
  const reply = await getProfileSummary({ businessId: chosen }).catch(() => undefined)
  if (reply?.code !== 200 || !reply.data) {
    if (!reply || reply.code === 200) untold?.()
    return undefined
  }
  if (chosen !== chosenEntity() || token !== user.company_auth_info.token) return undefined
  // The state may come as a number, of which 0 tells as much as the others.
  const shzt = String((reply.data.shzt as string | number | null) ?? '')
  if (chosen && !shzt) {
    // The choice is no entity of this user any more.
    storage.remove('jyztSelectedId')
    return findCurrentEntity(untold)
  }
  const businessId = reply.data.businessId || chosen
  if (turn !== turns && String(user.jyztId) !== String(businessId)) return undefined
  const { nickname, headImg } = reply.data
  renewLogin(token, { nickname, headImg, jyztShzt: shzt })
  return { ...reply.data, businessId, shzt }
}

/** The same, and it becomes the current one at once. */
export async function loadCurrentEntity(untold?: () => unknown) {
  const found = await findCurrentEntity(untold)
  if (found) keepWorkingFor(found.businessId)
  return found
}
