import { lastingStorage } from '@/device/storage'
import { useUserStore } from './useUserStore'

interface EndedLogin {
  userId: string
  /** The business entity that he worked for. */
  jyztId: string
}

/**
 * Whose login ended while his pages stayed open. A restart keeps them, and must know whose they are. Who logs out
 * himself leaves nothing open.
 */
export const endedLogin = {
  get: () => lastingStorage.get<EndedLogin>('loginEnded'),
  remember: (login: EndedLogin) => lastingStorage.set('loginEnded', login),
  forget: () => lastingStorage.remove('loginEnded'),
}

/** Who holds the phone, as far as anybody knows: somebody whose login has just ended still does. */
export const phoneHolder = () =>
  String(useUserStore().company_auth_info.userId ?? endedLogin.get()?.userId ?? '')
