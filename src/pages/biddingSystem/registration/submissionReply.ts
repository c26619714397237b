import type { ApiReply } from '@/api/client/request'
import { type Outcome, refused, taken } from '@/app/outcome'
import { navigateTo, reLaunch } from '@/app/pageStack'

/** Older services tell their outcome in `success`; what it denies has not been taken. */
export function isAccepted({ code, success }: Pick<ApiReply, 'code'> & { success?: boolean }) {
  return success !== false && (code === 200 || success === true)
}

/** Why something was not taken stands in the words of the server, where it has any. */
export const submissionOutcome = (
  reply: Parameters<typeof isAccepted>[0] & { message?: string; msg?: string },
): Outcome =>
  isAccepted(reply) ? taken : refused(reply.message || reply.msg || '报名失败，请重试')

const result = '/pages/resultPage/index'
const query = { isCorrect: 'true', pageUrl: '/pages/biddingSystem/biddingList/index' }

/** Tells that something was handed in. `instead`: nothing is left to go back to. */
export const showSubmitted = (instead: boolean) =>
  instead ? reLaunch(result, query) : navigateTo(result, query)
