import { lastingStorage } from '@/device/storage'
import { useUserStore } from './useUserStore'

interface EndedLogin {
  userId: string
  /** Id of the business entity that the user worked for. */
  jyztId: string
}

/**
 * User whose login has expired while pages were open. A restart restores these pages and must know whose they are.
 * After a logout no page stays open, so nothing is stored.
 */
export const endedLogin = {
  get: () => lastingStorage.get<EndedLogin>('loginEnded'),
  remember: (login: EndedLogin) => lastingStorage.set('loginEnded', login),
  forget: () => lastingStorage.remove('loginEnded'),
}

/** Returns the id of the phone's current user, also if the login has just expired. Empty if unknown. */
export const phoneHolder = () =>
  String(useUserStore().company_auth_info.userId ?? endedLogin.get()?.userId ?? '')
