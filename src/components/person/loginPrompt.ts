import { askForLogin } from '@/api/client/askForLogin'
import { confirm, type ConfirmOptions } from '@/app/messages'
import { useUserStore } from '@/store/useUserStore'

/** True for a logged-in user. Anyone else is asked, and led to the login page. */
export function mayGoOn(prompt: ConfirmOptions = {}) {
  if (useUserStore().hasLogin) return true
  void offerLogin(prompt)
  return false
}

/** For a tab of the user's own in a market: anyone else is led to the login page at once. */
export function mayOpenOwnTab() {
  const user = useUserStore()
  if (user.hasLogin) return true
  user.SETCHANQUANPAGE(true)
  askForLogin()
  return false
}

async function offerLogin(prompt: ConfirmOptions) {
  const agreed = await confirm({
    title: '提示',
    content: '您还未登录,是否登录？',
    cancelText: '暂不',
    confirmText: '登录',
    ...prompt,
  })
  if (agreed) askForLogin()
}
