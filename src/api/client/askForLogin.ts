import { watch } from 'vue'
import { dialogs } from '@/app/messages'
import { getOpenRoutes, navigateTo } from '@/app/pageStack'
import { useUserStore } from '@/store/useUserStore'

const isLoginOpen = () => getOpenRoutes().includes('pages/login/login')

let isOpening = false
let loginPageLeftAt = -Infinity

/** Opens the login page over the current page, unless it is already open. */
export function askForLogin() {
  if (isOpening || isLoginOpen()) return
  isOpening = true
  // Closes all dialogs, which would cover the login page.
  for (const dialog of [...dialogs]) dialog.close(false)
  void navigateTo('/pages/login/login', {}, null).then(() => {
    isOpening = false
    const onLoginPageLeft = () => (loginPageLeftAt = performance.now())
    watch(isLoginOpen, onLoginPageLeft, { once: true, flush: 'sync' })
  })
}

/**
 * For the login page: whether the user will continue on the page below it. This also holds after the browser has
 * reloaded the app, for example while the user was reading the SMS code.
 */
export const isInterruptedByLogin = () => getOpenRoutes().length > 1

/** Whether the user has just left the login page without logging in. */
export const hasJustDeclinedLogin = () =>
  !useUserStore().hasLogin && performance.now() - loginPageLeftAt < 500
