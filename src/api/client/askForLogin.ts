import { watch } from 'vue'
import { dialogs } from '@/app/messages'
import { getOpenRoutes, navigateTo } from '@/app/pageStack'
import { useUserStore } from '@/store/useUserStore'

const isLoginOpen = () => getOpenRoutes().includes('pages/login/login')

let isOpening = false
let isInterrupted = false
let loginPageLeftAt = -Infinity

/** Opens the login page over the current page, unless it is already open. */
export function askForLogin() {
  if (isOpening || isLoginOpen()) return
  isOpening = isInterrupted = true
  // Closes all dialogs, which would cover the login page.
  for (const dialog of [...dialogs]) dialog.close(false)
  void navigateTo('/pages/login/login', {}, null).then(() => {
    isOpening = false
    const onLoginPageLeft = () => {
      loginPageLeftAt = performance.now()
      isInterrupted = false
    }
    watch(isLoginOpen, onLoginPageLeft, { once: true, flush: 'sync' })
  })
}

/** Whether the login page is open because of `askForLogin`: the user can then continue on the page below it. */
export const isInterruptedByLogin = () => isInterrupted

/** Whether the user has just left the login page without logging in. */
export const hasJustDeclinedLogin = () =>
  !useUserStore().hasLogin && performance.now() - loginPageLeftAt < 500
