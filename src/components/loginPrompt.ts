import { confirm, type ConfirmOptions } from '@/app/messages'
import { navigateTo } from '@/app/pageStack'
import { useUserStore } from '@/store/user'

/** True for a logged-in user. Anyone else is asked, and led to the login page. */
export function mayGoOn(prompt: ConfirmOptions = {}) {
  if (useUserStore().hasLogin) return true
  void askForLogin(prompt)
  return false
}

async function askForLogin(prompt: ConfirmOptions) {
  const agreed = await confirm({
    title: '提示',
    content: '您还未登录,是否登录？',
    cancelText: '暂不',
    confirmText: '登录',
    ...prompt,
  })
  if (agreed) await navigateTo('/pages/login/login')
}
