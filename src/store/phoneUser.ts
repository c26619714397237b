import { lastingStorage } from '@/device/storage'
import { useUserStore } from './useUserStore'

interface EndedLogin {
  userId: string
  /** Ids of the current business entity and of the one that the user had chosen, as in `useUserStore`. */
  jyztId: string
  /** Missing if an older version of the app stored the login. */
  chosenEntityId?: string
}

/**
 * Stores the user whose login expired while pages were open: after a restart, these pages are restored only for this
 * user. A logout closes all pages, so it stores nothing.
 */
export const endedLogin = {
  get: () => lastingStorage.get<EndedLogin>('loginEnded'),
  remember: (login: EndedLogin) => lastingStorage.set('loginEnded', login),
  forget: () => lastingStorage.remove('loginEnded'),
}

/** Returns the id of the phone's user, even if the login has expired. Empty if logged out. */
export const getPhoneUserId = () =>
  String(useUserStore().company_auth_info.userId ?? endedLogin.get()?.userId ?? '')
