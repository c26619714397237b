import { storage } from '@/device/storage'
import { type AuthRecord, useUserStore } from '@/store/useUserStore'

/** Whole or not at all: half a login would begin the next start as one that the server refuses. */
function storeLogin(record: AuthRecord) {
  const kept = storage.set('COMPANY_AUTH_INFO', record) && storage.set('hasLogin', true)
  if (!kept) ['COMPANY_AUTH_INFO', 'hasLogin'].forEach(storage.remove)
  return kept
}

/**
 * Logs in whoever the server's login reply tells of, over a login that may still stand. False where the
 * phone has no room to store it: then it holds until the app is closed.
 */
export function logIn(record: AuthRecord) {
  const jyztId = record.jyztId ?? ''
  const user = useUserStore()
  user.SET_HAS_LOGIN(true)
  user.SET_COMPANY_AUTH_INFO(record)
  user.setJyztId(jyztId)
  storage.set('jyztId', jyztId)
  return storeLogin(record)
}

/** Takes over what the server says of the user by now, so that all pages show him alike. */
export function renewLogin(news: Pick<AuthRecord, 'nickname' | 'headImg' | 'jyztShzt'>) {
  const user = useUserStore()
  const record = { ...user.company_auth_info, ...news }
  user.SET_COMPANY_AUTH_INFO(record)
  storeLogin(record)
}

/** Whose login ended last, and the business entity that he worked for. */
let ended = { userId: '', jyztId: '' }

/** The entity that the user worked for until his login ended; empty for anybody else. */
export function entityBefore() {
  const { userId } = useUserStore().company_auth_info
  return userId && userId === ended.userId ? ended.jyztId : ''
}

/** Forgets the login with all that was stored. The server's part and the way on are the caller's. */
export function logOut() {
  const user = useUserStore()
  const { userId } = user.company_auth_info
  if (userId) ended = { userId, jyztId: user.jyztId }
  user.SET_LOGOUT()
  user.SET_HAS_LOGIN(false)
}
