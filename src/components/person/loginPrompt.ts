import { askForLogin } from '@/api/client/askForLogin'
import { confirm, type ConfirmOptions } from '@/app/messages'
import { useUserStore } from '@/store/useUserStore'

/** Returns whether the user is logged in. If not, a dialog offers to open the login page. */
export function requireLogin(prompt: ConfirmOptions = {}) {
  if (useUserStore().hasLogin) return true
  void offerLogin(prompt)
  return false
}

/**
 * Returns whether the user may open the "我的" tab, which requires a login. If not, opens the login page immediately.
 */
export function mayOpenOwnTab() {
  const user = useUserStore()
  if (user.hasLogin) return true
  user.SETCHANQUANPAGE(true)
  askForLogin()
  return false
}

async function offerLogin(prompt: ConfirmOptions) {
  const wantsToLogIn = await confirm({
    title: '提示',
    content: '您还未登录,是否登录？',
    cancelText: '暂不',
    confirmText: '登录',
    ...prompt,
  })
  if (wantsToLogIn) askForLogin()
}
