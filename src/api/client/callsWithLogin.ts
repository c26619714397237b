import { useUserStore } from '@/store/useUserStore'
import { askForLogin, hasJustDeclinedLogin } from './askForLogin'
import { get } from './call'
import type { ApiReply } from './request'
import { appConfig } from './serverAddresses'

/*
 * The functions in `call.ts` send the login token with every request. Some calls need one of these functions too:
 * - `getOwnUserId` or `withLoginId` if the request must contain the user's id;
 * - `withUserId` if the call would return all users' records without an id: it requires a login first;
 * - `withVerifiedLogin` if the server returns less data to guests;
 * - `withRequiredLogin` if the server returns an empty result to guests instead of a login error.
 */

/** Returns the user's id; empty if logged out. */
export const getOwnUserId = appConfig.loginUserId

export type LoginId = { loginUserid: string }

export const withLoginId = <Input extends object>(input: Input): Input & LoginId => ({
  ...input,
  loginUserid: getOwnUserId(),
})

/** Calls `sendRequest` with the user's id. If logged out, returns code 401 and usually opens the login page. */
export async function withUserId<Reply>(sendRequest: (userId: string) => Promise<Reply>) {
  const { hasLogin, company_auth_info: login } = useUserStore()
  if (hasLogin && login.userId) return sendRequest(login.userId)
  if (!hasJustDeclinedLogin()) askForLogin()
  return { code: 401, data: null }
}

const getOwnProfile = get('/brenu/api/tUserOwn/getNicknameAndPhoneAndImg', {
  errorPresenter: 'page',
})

/**
 * For calls that treat an expired login like a guest, and return less data or an error. To avoid misleading the user, a
 * second request then checks the login; if it has expired, the result is a login error.
 */
export const withVerifiedLogin =
  <Input, Data>(
    sendRequest: (input: Input) => Promise<ApiReply<Data>>,
    isGuestReply = ({ code, data }: ApiReply<Data>) => code !== 200 || !data,
  ) =>
  async (input: Input): Promise<ApiReply<Data | null>> => {
    const { token } = useUserStore().company_auth_info
    const reply = await sendRequest(input)
    if (!token || !isGuestReply(reply)) return reply
    const profileReply = await getOwnProfile()
    return profileReply.code === 401 ? { ...profileReply, data: null } : reply
  }

/** Like `withVerifiedLogin`, but if the user isn't logged in, returns a login error and sends nothing. */
export const withRequiredLogin = <Input, Data>(
  ...options: Parameters<typeof withVerifiedLogin<Input, Data>>
) => {
  const sendRequest = withVerifiedLogin(...options)
  return async (input: Input): Promise<ApiReply<Data | null>> =>
    useUserStore().company_auth_info.token
      ? sendRequest(input)
      : { code: 401, msg: '用户未登录', data: null }
}

/** Whether the reply has no rows, as for guests. Used as `isGuestReply`. */
export const hasNoRows = ({ data }: ApiReply<{ rows: unknown[] } | null>) => !data?.rows.length
