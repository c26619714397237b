import { askForLogin } from '@/api/client/askForLogin'
import { confirm, type ConfirmOptions } from '@/app/messages'
import { useUserStore } from '@/store/useUserStore'

/** Returns true if the user is logged in. Otherwise asks whether to log in, then opens the login page. */
export function requireLogin(prompt: ConfirmOptions = {}) {
  if (useUserStore().hasLogin) return true
  void offerLogin(prompt)
  return false
}

/**
 * Whether the user may open a market's tab with their own content. Without a login, opens the login page immediately.
 */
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
