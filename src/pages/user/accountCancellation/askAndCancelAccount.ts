import { logOut } from '@/api/client/session'
import { deleteAccount, findAccount } from '@/api/people/accountCalls'
import { confirm, type ConfirmOptions, toast } from '@/app/messages'
import { reLaunch } from '@/app/pageStack'
import { useUserStore } from '@/store/useUserStore'
import { isMobilePhone } from '@/utils/phoneNumber'

const logoutDelayMs = 2000

/** Asks for a final confirmation, then cancels the account. If the server refuses, the dialog stays open. */
export const askAndCancelAccount = (question: ConfirmOptions) =>
  confirm({ ...question, danger: true, onConfirm: cancelAccount })

async function cancelAccount() {
  const { cellphone } = useUserStore().company_auth_info
  const reply = await deleteAccount().catch(() => undefined)
  // The account may already be cancelled. The next try then opens the login page, so the toast explains this.
  if (!reply) toast('没有收到注销结果，请再试一次。如果要求重新登录，说明账号已经注销')
  const isCancelled =
    reply?.code === 200 || (reply?.code === 401 && (await isUnregistered(cellphone)))
  if (!isCancelled) return false
  toast('注销成功', { icon: 'success', duration: logoutDelayMs, mask: true })
  setTimeout(() => {
    logOut()
    void reLaunch('/pages/homePage/index/index')
  }, logoutDelayMs)
  return true
}

/**
 * Whether a phone number has no account. If the response to a cancellation is lost, the phone or the user repeats the
 * request, which then fails with 401. A masked number, such as 138****0003, proves nothing: it never has an account.
 */
const isUnregistered = async (phone = '') =>
  isMobilePhone(phone) && (await findAccount(phone))?.code === 500
