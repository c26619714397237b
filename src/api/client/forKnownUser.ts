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

/** Of a list of the user's own. */
export const hasNoRows = ({ data }: ApiReply<{ rows: unknown[] } | null>) => !data?.rows.length
