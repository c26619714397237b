import { storage } from '@/device/storage'
import { type AuthRecord, useUserStore } from '@/store/user'

/** Logs in whoever the server's login reply tells of, over a login that may still stand. */
export function logIn(record: AuthRecord) {
  const jyztId = record.jyztId ?? ''
  storage.set('COMPANY_AUTH_INFO', record)
  storage.set('hasLogin', true)
  storage.set('jyztId', jyztId)

  const user = useUserStore()
  user.SET_HAS_LOGIN(true)
  user.SET_COMPANY_AUTH_INFO(record)
  user.setJyztId(jyztId)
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
