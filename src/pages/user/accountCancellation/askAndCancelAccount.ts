import { logOut } from '@/api/client/session'
import { deleteAccount } from '@/api/people/accountCalls'
import { confirm, type ConfirmOptions, toast } from '@/app/messages'
import { reLaunch } from '@/app/pageStack'

const logoutDelayMs = 2000

/** Asks for a final confirmation, then cancels the account. If the server refuses, the dialog stays open. */
export const askAndCancelAccount = (question: ConfirmOptions) =>
  confirm({ ...question, danger: true, onConfirm: cancelAccount })

async function cancelAccount() {
  const reply = await deleteAccount().catch(() => undefined)
  // The account may be cancelled. The next try then opens the login page, which users must be able to understand.
  if (!reply) toast('没有收到注销结果，请再试一次。如果要求重新登录，说明账号已经注销')
  if (reply?.code !== 200) return false
  toast('注销成功', { icon: 'success', duration: logoutDelayMs, mask: true })
  setTimeout(() => {
    logOut()
    void reLaunch('/pages/homePage/index/index')
  }, logoutDelayMs)
  return true
}
