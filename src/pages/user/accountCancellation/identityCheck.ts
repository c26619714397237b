import { useUserStore } from '@/store/useUserStore'

/** The login that was checked by SMS: another login, or a new start of the app, needs its own check. */
let checkedLogin: string | undefined

const currentLogin = () => useUserStore().company_auth_info.token

export const rememberIdentityCheck = () => {
  checkedLogin = currentLogin()
}

export const isIdentityChecked = () => checkedLogin !== undefined && checkedLogin === currentLogin()
