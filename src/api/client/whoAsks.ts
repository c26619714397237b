import { useUserStore } from '@/store/useUserStore'
import { askForLogin, loginJustDeclined } from './askForLogin'
import { get } from './call'
import type { ApiReply } from './request'
import { appConfig } from './serverAddresses'

/*
 * Every request contains the login token. Some calls need more than that, because the server
 * - reads the user's id from the request: `ownUserId`, or `withLoginId` to add it to a query; `withUserId`
 *   requires a login first, for calls that would return all users' records without an id;
 * - also replies without a login, but with less data: `withVerifiedLogin`;
 * - also replies without a login, but with an empty result instead of a login error: `withRequiredLogin`.
 */

/** Returns the user's id; empty if logged out. */
export const ownUserId = appConfig.loginUserId

export type LoginId = { loginUserid: string }

export const withLoginId = <Input extends object>(input: Input): Input & LoginId => ({
  ...input,
  loginUserid: ownUserId(),
})

/** Calls `ask` with the user's id, or opens the login page if logged out. */
export async function withUserId<Reply>(ask: (userId: string) => Promise<Reply>) {
  const { hasLogin, company_auth_info: login } = useUserStore()
  if (hasLogin && login.userId) return ask(login.userId)
  if (!loginJustDeclined()) askForLogin()
  return { code: 401, data: null }
}

const getOwnProfile = get('/brenu/api/tUserOwn/getNicknameAndPhoneAndImg', {
  errorPresenter: 'page',
})

/**
 * With an expired login, the server replies as to a guest: with no data, or with an error. To avoid misleading the
 * user, a second request then checks the login; if it has expired, the result is a login error.
 */
export const withVerifiedLogin =
  <Input, Data>(
    ask: (input: Input) => Promise<ApiReply<Data>>,
    fitsStranger = ({ code, data }: ApiReply<Data>) => code !== 200 || !data,
  ) =>
  async (input: Input): Promise<ApiReply<Data | null>> => {
    const { token } = useUserStore().company_auth_info
    const reply = await ask(input)
    if (!token || !fitsStranger(reply)) return reply
    const profileReply = await getOwnProfile()
    return profileReply.code === 401 ? { ...profileReply, data: null } : reply
  }

/** Like `withVerifiedLogin`, but without a login the result is a login error instead of an empty one. */
export const withRequiredLogin = <Input, Data>(
  ...call: Parameters<typeof withVerifiedLogin<Input, Data>>
) => {
  const ask = withVerifiedLogin(...call)
  return async (input: Input): Promise<ApiReply<Data | null>> =>
    useUserStore().company_auth_info.token
      ? ask(input)
      : { code: 401, msg: '用户未登录', data: null }
}

/** For `fitsStranger`: a guest gets an empty list. */
export const hasNoRows = ({ data }: ApiReply<{ rows: unknown[] } | null>) => !data?.rows.length
