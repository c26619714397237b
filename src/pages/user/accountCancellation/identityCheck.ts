import { useUserStore } from '@/store/useUserStore'

/** Login token with which the user has passed the SMS check. A new login or a restart of the app needs a new check. */
let checkedToken: string | undefined

const getCurrentToken = () => useUserStore().company_auth_info.token

export const rememberIdentityCheck = () => {
  checkedToken = getCurrentToken()
}

export const isIdentityChecked = () =>
  checkedToken !== undefined && checkedToken === getCurrentToken()
