import type { ApiReply } from '@/api/client/request'
import { toast } from '@/app/messages'
import { usePage } from '@/app/pageHooks'
import { navigateTo, reLaunch, topPage } from '@/app/pageStack'

/** Older services tell their outcome in `success`; what it denies has not been taken. */
export function isAccepted({ code, success }: Pick<ApiReply, 'code'> & { success?: boolean }) {
  return success !== false && (code === 200 || success === true)
}

/** Why something was not taken, in the words of the server where it has any. */
export const submissionRefusal = (reply: { message?: string; msg?: string }) =>
  reply.message || reply.msg || '报名失败，请重试'

const result = '/pages/resultPage/index'
const query = { isCorrect: 'true', pageUrl: '/pages/biddingSystem/biddingList/index' }

/**
 * Tells that something was handed in. `instead`: nothing is left to go back to. Whoever has moved on by then reads
 * it where he is.
 */
export function useSubmitted() {
  const page = usePage()
  return async (instead: boolean) => {
    if (topPage.value !== page) return toast('提交成功')
    return instead ? reLaunch(result, query) : navigateTo(result, query)
  }
}
