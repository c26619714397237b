import { watch } from 'vue'
import { dialogs } from '@/app/messages'
import { navigateTo, openRoutes } from '@/app/pageStack'
import { useUserStore } from '@/store/useUserStore'

const isOpen = () => openRoutes().includes('pages/login/login')

let opening = false
let interrupts = false
let leftAt = -Infinity

/** Opens the login page over the current page, only once even if several requests were refused. */
export function askForLogin() {
  if (opening || isOpen()) return
  opening = interrupts = true
  // A dialog whose request was refused stays open for a retry, but it would cover the login page.
  for (const dialog of [...dialogs]) dialog.close(false)
  void navigateTo('/pages/login/login', {}, null).then(() => {
    opening = false
    const left = () => {
      leftAt = performance.now()
      interrupts = false
    }
    watch(isOpen, left, { once: true, flush: 'sync' })
  })
}

/** Whether the login page interrupts something that the user will continue after the login. */
export const loginInterrupts = () => interrupts

/** Whether the user has just left the login page without logging in. */
export const loginJustDeclined = () => !useUserStore().hasLogin && performance.now() - leftAt < 500
