import { useUserStore } from '@/store/useUserStore'
import { get } from './call'
import type { ApiReply } from './request'

const askWhoIAm = get('/brenu/api/tUserOwn/getNicknameAndPhoneAndImg', { tells: 'page' })

/**
 * For a call that answers strangers as well, but tells them less: nothing of their own, or that they may not. A
 * user whose login has ended unheard would take that for the truth. So what a stranger may have been told counts
 * for him only once the server knows him; otherwise it's a missing login, as any other call would have said.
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

/**
 * For a call that only tells what is the user's own. Whoever has no login, or has left the login page without one,
 * shall read that it is missing, and not that there is nothing.
 */
export const forOwner = <Input, Data>(...call: Parameters<typeof forKnownUser<Input, Data>>) => {
  const ask = forKnownUser(...call)
  return async (input: Input): Promise<ApiReply<Data | null>> =>
    useUserStore().company_auth_info.token
      ? ask(input)
      : { code: 401, msg: '用户未登录', data: null }
}

/** Of a list of the user's own. */
export const hasNoRows = ({ data }: ApiReply<{ rows: unknown[] } | null>) => !data?.rows.length
