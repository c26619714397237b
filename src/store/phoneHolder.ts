import { lastingStorage } from '@/device/storage'
import { useUserStore } from './useUserStore'

interface EndedLogin {
  userId: string
  /** Id of the business entity that the user worked for. */
  jyztId: string
}

/**
 * User whose login expired while pages were open. A restart restores these pages and needs to know their user. A logout
 * closes all pages, so it stores nothing.
 */
export const endedLogin = {
  get: () => lastingStorage.get<EndedLogin>('loginEnded'),
  remember: (login: EndedLogin) => lastingStorage.set('loginEnded', login),
  forget: () => lastingStorage.remove('loginEnded'),
}

/** Returns the id of the phone's current user, also if the login has just expired. Empty if unknown. */
export const phoneHolder = () =>
  String(useUserStore().company_auth_info.userId ?? endedLogin.get()?.userId ?? '')
