import { logOut } from '@/api/client/session'
import { deleteAccount } from '@/api/people/accountCalls'
import { confirm, type ConfirmOptions, toast } from '@/app/messages'
import { reLaunch } from '@/app/pageStack'

const logoutDelayMs = 2000

/** Asks for a final confirmation, then cancels the account. If the server refuses, the dialog stays open. */
export const askAndCancelAccount = (question: ConfirmOptions) =>
  confirm({ ...question, danger: true, onConfirm: cancelAccount })

async function cancelAccount() {
  const { code } = await deleteAccount()
  if (code !== 200) return false
  toast('注销成功', { icon: 'success', duration: logoutDelayMs, mask: true })
  setTimeout(() => {
    logOut()
    void reLaunch('/pages/homePage/index/index')
  }, logoutDelayMs)
  return true
}
