import { useUserStore } from '@/store/useUserStore'
import { askForLogin, loginJustDeclined } from './askForLogin'

/**
 * Asks for what belongs to the user: without his id the server would give everybody's. Whoever is logged
 * out is led to the login page first.
 */
export async function forUser<Reply>(ask: (userId: string) => Promise<Reply>) {
  const { hasLogin, company_auth_info: login } = useUserStore()
  if (hasLogin && login.userId) return ask(login.userId)
  if (!loginJustDeclined()) askForLogin()
  return { code: 401, data: null }
}
