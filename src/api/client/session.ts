import { countChange } from '@/app/savedChanges'
import { storage } from '@/device/storage'
import { endedLogin, getPhoneUserId } from '@/store/phoneUser'
import { resetStores } from '@/store/resetStores'
import { type AuthRecord, useUserStore } from '@/store/useUserStore'

/** Stores the complete login or nothing: with only a part of it, the app would seem logged in after a restart. */
function storeLogin(record: AuthRecord) {
  const isStored = storage.set('COMPANY_AUTH_INFO', record) && storage.set('hasLogin', true)
  if (!isStored) ['COMPANY_AUTH_INFO', 'hasLogin'].forEach(storage.remove)
  return isStored
}

/**
 * Logs in the user from the server's reply, replacing any older login. Returns false if the login can't be stored, for
 * example because the storage is full: it then lasts until the app closes.
 */
export function logIn(record: AuthRecord) {
  const jyztId = record.jyztId ?? ''
  const user = useUserStore()
  const previousUserId = getPhoneUserId()
  // Open pages reload what they loaded without a login, such as whether the user has applied for a job.
  countChange()
  userChanged = !!previousUserId && previousUserId !== String(record.userId)
  if (userChanged) {
    storage.clear()
    resetStores()
  }
  user.SET_HAS_LOGIN(true)
  user.SET_COMPANY_AUTH_INFO(record)
  user.setJyztId(jyztId)
  storage.set('jyztId', jyztId)
  return storeLogin(record)
}

/**
 * Updates the nickname, avatar and certification state for all pages. `token`: the login token of the request that
 * loaded them. If it is no longer current, another user may have logged in, so nothing changes.
 */
export function renewLogin(
  token: string | undefined,
  newProfile: Pick<AuthRecord, 'nickname' | 'headImg' | 'jyztShzt'>,
) {
  const user = useUserStore()
  if (!user.hasLogin || token !== user.company_auth_info.token) return
  const record = { ...user.company_auth_info, ...newProfile }
  user.SET_COMPANY_AUTH_INFO(record)
  storeLogin(record)
}

/** Returns the user's login that has expired; undefined if it was another user's. */
export function getExpiredLogin() {
  const { userId } = useUserStore().company_auth_info
  const expiredLogin = endedLogin.get()
  return userId && userId === expiredLogin?.userId ? expiredLogin : undefined
}

let userChanged = false

/** Whether the last login replaced another user who hadn't logged out. The open pages then belong to that user. */
export const hasUserChanged = () => userChanged

/**
 * Ends a login that the server no longer accepts, and clears the storage. The pages stay open in case the same user
 * logs in again.
 */
export function endLogin() {
  const user = useUserStore()
  const { jyztId, chosenEntityId } = user
  const { userId } = user.company_auth_info
  if (userId) endedLogin.remember({ userId, jyztId, chosenEntityId })
  user.SET_LOGOUT()
  user.SET_HAS_LOGIN(false)
}

/** Logs out and deletes the user's data from the phone. The caller notifies the server and closes the open pages. */
export function logOut() {
  endLogin()
  endedLogin.forget()
  resetStores()
}

/**
 * Switches to the login in the storage, which another tab may have renewed. Returns false if the open pages belong to a
 * user whom another tab has logged out or replaced.
 */
export function switchToStoredLogin() {
  const user = useUserStore()
  const storedLogin = storage.get<AuthRecord>('COMPANY_AUTH_INFO')
  const currentUserId = getPhoneUserId()
  const storedUserId = String(storedLogin?.userId ?? endedLogin.get()?.userId ?? '')
  if (currentUserId && currentUserId !== storedUserId) return false
  if (!storedLogin || storedLogin.token === user.company_auth_info.token) return true
  // A tab that already has a user keeps its own current entity.
  if (!currentUserId) user.setJyztId(storage.get('jyztId') ?? '')
  user.SET_HAS_LOGIN(true)
  user.SET_COMPANY_AUTH_INFO(storedLogin)
  return true
}
