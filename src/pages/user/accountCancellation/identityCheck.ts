import { useUserStore } from '@/store/useUserStore'

/** Token of the login that passed the SMS check. Another login, or a restart of the app, needs a new check. */
let checkedToken: string | undefined

const currentToken = () => useUserStore().company_auth_info.token

export const rememberIdentityCheck = () => {
  checkedToken = currentToken()
}

export const isIdentityChecked = () => checkedToken !== undefined && checkedToken === currentToken()
