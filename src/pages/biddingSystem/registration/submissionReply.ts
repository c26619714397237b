import type { ApiReply } from '@/api/client/request'
import { createRefusal, type Outcome, savedOutcome } from '@/app/outcome'
import { hasUnsavedPageBelow, navigateTo, reLaunch } from '@/app/pageStack'

/** Whether the server accepts a submission. Older services report this in `success`, which overrides the `code`. */
export function isAccepted({ code, success }: Pick<ApiReply, 'code'> & { success?: boolean }) {
  return success !== false && (code === 200 || success === true)
}

/** Returns the outcome of a submission. A refusal contains the server's reason, if it sent one. */
export const toSubmissionOutcome = (
  reply: Parameters<typeof isAccepted>[0] & { message?: string; msg?: string },
): Outcome =>
  isAccepted(reply) ? savedOutcome : createRefusal(reply.message || reply.msg || '报名失败，请重试')

const resultRoute = '/pages/resultPage/index'
const query = { isCorrect: 'true', pageUrl: '/pages/biddingSystem/biddingList/index' }

/** Opens the success page. Other pages stay open if one has unsaved input. */
export const showSubmissionSuccess = (closesOtherPages: boolean) =>
  closesOtherPages && !hasUnsavedPageBelow()
    ? reLaunch(resultRoute, query)
    : navigateTo(resultRoute, query)
