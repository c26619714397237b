import { useUserStore } from '@/store/useUserStore'
import { askForLogin, loginJustDeclined } from './askForLogin'
import { get } from './call'
import type { ApiReply } from './request'
import { appConfig } from './serverAddresses'

/*
 * Each call carries the login. For some the server's answer still goes wrong without more care:
 * - It takes whoever asks from the query: `withLoginId` adds him, `withUserId` where everybody's records would come.
 * - It answers strangers too, but tells them less: `forKnownUser`.
 * - It answers strangers too, and has nothing for them: `forOwner`.
 */

export type LoginId = { loginUserid: string }

export const withLoginId = <Input extends object>(input: Input): Input & LoginId => ({
  ...input,
  loginUserid: appConfig.loginUserId(),
})

/** Whoever is logged out is led to the login page first. */
export async function withUserId<Reply>(ask: (userId: string) => Promise<Reply>) {
  const { hasLogin, company_auth_info: login } = useUserStore()
  if (hasLogin && login.userId) return ask(login.userId)
  if (!loginJustDeclined()) askForLogin()
  return { code: 401, data: null }
}

const askWhoIAm = get('/brenu/api/tUserOwn/getNicknameAndPhoneAndImg', { tells: 'page' })

/**
 * A user whose login has ended unheard would take for the truth what a stranger is told: nothing of his own, or that
 * he may not. So it counts for him only once the server knows him; otherwise it's a missing login, as any other call
 * would have said.
 */
export const forKnownUser =
  <Input, Data>(
    ask: (input: Input) => Promise<ApiReply<Data>>,
    fitsStranger = ({ code, data }: ApiReply<Data>) => code !== 200 || !data,
  ) =>
  async (input: Input): Promise<ApiReply<Data | null>> => {
    const { token } = useUserStore().company_auth_info
    const reply = await ask(input)
    if (!token || !fitsStranger(reply)) return reply
    const own = await askWhoIAm()
    return own.code === 401 ? { ...own, data: null } : reply
  }

/** Whoever has no login, or has left the login page without one, reads that it is missing, and not that there is nothing. */
export const forOwner = <Input, Data>(...call: Parameters<typeof forKnownUser<Input, Data>>) => {
  const ask = forKnownUser(...call)
  return async (input: Input): Promise<ApiReply<Data | null>> =>
    useUserStore().company_auth_info.token
      ? ask(input)
      : { code: 401, msg: '用户未登录', data: null }
}

/** Of a list of the user's own. */
export const hasNoRows = ({ data }: ApiReply<{ rows: unknown[] } | null>) => !data?.rows.length
