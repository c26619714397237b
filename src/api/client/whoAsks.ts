import { useUserStore } from '@/store/useUserStore'
import { askForLogin, loginJustDeclined } from './askForLogin'
import { get } from './call'
import type { ApiReply } from './request'
import { appConfig } from './serverAddresses'

/*
 * Every call carries the login. Some of them need more than that, because the server
 * - reads the user's id from what it is sent: `ownUserId`, which `withLoginId` adds to a query; `withUserId` asks for
 *   a login first, where a call without an id would give everybody's records;
 * - answers strangers as well, but tells them less: `forKnownUser`;
 * - answers strangers as well, with nothing, though they should read that a login is missing: `forOwner`.
 */

/** Who is logged in; empty when nobody is. */
export const ownUserId = appConfig.loginUserId

export type LoginId = { loginUserid: string }

export const withLoginId = <Input extends object>(input: Input): Input & LoginId => ({
  ...input,
  loginUserid: ownUserId(),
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
 * When a login has ended unnoticed, the server answers its user as a stranger: with nothing, or with a refusal. He
 * would believe it. So such an answer counts only once the server has confirmed who he is; otherwise he reads that
 * his login is missing.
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

/** Without a login the user reads that it is missing, and not that he has nothing. */
export const forOwner = <Input, Data>(...call: Parameters<typeof forKnownUser<Input, Data>>) => {
  const ask = forKnownUser(...call)
  return async (input: Input): Promise<ApiReply<Data | null>> =>
    useUserStore().company_auth_info.token
      ? ask(input)
      : { code: 401, msg: '用户未登录', data: null }
}

/** Of a list of the user's own. */
export const hasNoRows = ({ data }: ApiReply<{ rows: unknown[] } | null>) => !data?.rows.length
