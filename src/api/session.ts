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

/** Forgets the login with all that was stored. The server's part and the way on are the caller's. */
export function logOut() {
  const user = useUserStore()
  user.SET_LOGOUT()
  user.SET_HAS_LOGIN(false)
}
