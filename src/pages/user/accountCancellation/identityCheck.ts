import { useUserStore } from '@/store/useUserStore'

/** Token of the login that passed the SMS check. Another login, or a restart of the app, needs a new check. */
let checkedLogin: string | undefined

const currentLogin = () => useUserStore().company_auth_info.token

export const rememberIdentityCheck = () => {
  checkedLogin = currentLogin()
}

export const isIdentityChecked = () => checkedLogin !== undefined && checkedLogin === currentLogin()
