import { watch } from 'vue'
import { dialogs } from '@/app/messages'
import { navigateTo, openRoutes } from '@/app/pageStack'
import { useUserStore } from '@/store/useUserStore'

const isOpen = () => openRoutes().includes('pages/login/login')

let opening = false
let interrupts = false
let leftAt = -Infinity

/** Opens the login page over the present one: once, however many calls were refused. */
export function askForLogin() {
  if (opening || isOpen()) return
  opening = interrupts = true
  // A question that was refused stays open for another try, but over the login page it would be in the way.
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

/** Whether the login page lies over something that the user will go on with. */
export const loginInterrupts = () => interrupts

/** Whether the user has just come back from there without logging in. */
export const loginJustDeclined = () => !useUserStore().hasLogin && performance.now() - leftAt < 500
