import { storage } from '@/device/storage'
import { forgetRecords } from '@/store/forgetRecords'
import { endedLogin, phoneHolder } from '@/store/phoneHolder'
import { type AuthRecord, useUserStore } from '@/store/useUserStore'

/** Stores a login whole or not at all: with half of one, the next start would look logged in and be refused. */
function storeLogin(record: AuthRecord) {
  const kept = storage.set('COMPANY_AUTH_INFO', record) && storage.set('hasLogin', true)
  if (!kept) ['COMPANY_AUTH_INFO', 'hasLogin'].forEach(storage.remove)
  return kept
}

/**
 * Logs in the user whom the server's reply names, even over an older login. False when the phone has no room to store
 * the login: then it lasts until the app closes.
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
 * Takes over the user's latest name, picture and state, so that all pages show the same. `token`: the login that the
 * server was asked with; by now another user may be logged in.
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

/** Whether another user was logged in before this one: the open pages are his. */
export const tookOverPhone = () => isAnotherUser

/**
 * Ends a login that the server no longer accepts, and clears the storage. The open pages stay for when the same user
 * logs in again.
 */
export function endLogin() {
  const user = useUserStore()
  const { userId } = user.company_auth_info
  if (userId) endedLogin.remember({ userId, jyztId: user.jyztId })
  user.SET_LOGOUT()
  user.SET_HAS_LOGIN(false)
}

/**
 * Logs the user out and forgets everything of his. The caller tells the server, and closes the open pages.
 */
export function logOut() {
  endLogin()
  endedLogin.forget()
  forgetRecords()
}

/**
 * Takes over the login that is stored by now: another tab may have renewed it. False where the open pages are those
 * of somebody who has logged out since.
 */
export function takeStoredLogin() {
  const user = useUserStore()
  const stored = storage.get<AuthRecord>('COMPANY_AUTH_INFO')
  const here = phoneHolder()
  const holder = String(stored?.userId ?? endedLogin.get()?.userId ?? '')
  if (here && here !== holder) return false
  if (!stored || stored.token === user.company_auth_info.token) return true
  // A tab keeps the entity that its user works for there.
  if (!here) user.setJyztId(storage.get('jyztId') ?? '')
  user.SET_HAS_LOGIN(true)
  user.SET_COMPANY_AUTH_INFO(stored)
  return true
}
