import { storage } from '@/device/storage'
import { forgetRecords } from '@/store/forgetRecords'
import { endedLogin, phoneHolder } from '@/store/phoneHolder'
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
  const before = phoneHolder()
  isAnotherUser = !!before && before !== String(record.userId)
  if (isAnotherUser) {
    storage.clear()
    forgetRecords()
  }
  user.SET_HAS_LOGIN(true)
  user.SET_COMPANY_AUTH_INFO(record)
  user.setJyztId(jyztId)
  storage.set('jyztId', jyztId)
  return storeLogin(record)
}

/**
 * Takes over what the server says of the user by now, so that all pages show him alike. `token`: the login that
 * the server was asked with; the one that stands now may be another's.
 */
export function renewLogin(
  token: string | undefined,
  news: Pick<AuthRecord, 'nickname' | 'headImg' | 'jyztShzt'>,
) {
  const user = useUserStore()
  if (!user.hasLogin || token !== user.company_auth_info.token) return
  const record = { ...user.company_auth_info, ...news }
  user.SET_COMPANY_AUTH_INFO(record)
  storeLogin(record)
}

/** The entity that the user worked for until his login ended; empty for anybody else. */
export function entityBefore() {
  const { userId } = useUserStore().company_auth_info
  const ended = endedLogin.get()
  return userId && userId === ended?.userId ? ended.jyztId : ''
}

let isAnotherUser = false

/** Whether the login before this one was somebody else's: what is open is his. */
export const tookOverPhone = () => isAnotherUser

/** Ends a login that the server knows no more, with all that was stored. What is open waits for the same user. */
export function endLogin() {
  const user = useUserStore()
  const { userId } = user.company_auth_info
  if (userId) endedLogin.remember({ userId, jyztId: user.jyztId })
  user.SET_LOGOUT()
  user.SET_HAS_LOGIN(false)
}

/**
 * The user goes, and nothing of his stays: whoever comes next is no stranger to what is open then. The server's part
 * and the way on, which closes his pages, are the caller's.
 */
export function logOut() {
  endLogin()
  endedLogin.forget()
  forgetRecords()
}
