import { watch } from 'vue'
import { dialogs } from '@/app/messages'
import { navigateTo, openRoutes } from '@/app/pageStack'
import { useUserStore } from '@/store/useUserStore'

const isLoginOpen = () => openRoutes().includes('pages/login/login')

let isOpening = false
let isInterrupting = false
let leftAt = -Infinity

/** Opens the login page over the current page, only once even if several requests were refused. */
export function askForLogin() {
  if (isOpening || isLoginOpen()) return
  isOpening = isInterrupting = true
  // A dialog whose request was refused stays open for a retry, but it would cover the login page.
  for (const dialog of [...dialogs]) dialog.close(false)
  void navigateTo('/pages/login/login', {}, null).then(() => {
    isOpening = false
    const onLoginPageLeft = () => {
      leftAt = performance.now()
      isInterrupting = false
    }
    watch(isLoginOpen, onLoginPageLeft, { once: true, flush: 'sync' })
  })
}

/** Whether the login page interrupts something that the user will continue after the login. */
export const loginInterrupts = () => isInterrupting

/** Whether the user has just left the login page without logging in. */
export const loginJustDeclined = () => !useUserStore().hasLogin && performance.now() - leftAt < 500
