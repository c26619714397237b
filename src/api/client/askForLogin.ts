import { watch } from 'vue'
import { dialogs } from '@/app/messages'
import { navigateTo, openRoutes } from '@/app/pageStack'
import { useUserStore } from '@/store/useUserStore'

const isOpen = () => openRoutes().includes('pages/login/login')

let opening = false
let interrupts = false
let leftAt = -Infinity

/** Opens the login page over the present one, once for however many refused calls. */
export function askForLogin() {
  if (opening || isOpen()) return
  opening = interrupts = true
  // A question whose answer was refused stays for another try. Over the login it would bar the way.
  for (const dialog of [...dialogs]) dialog.close(false)
  void navigateTo('/pages/login/login').then(() => {
    opening = false
    const left = () => {
      leftAt = performance.now()
      interrupts = false
    }
    watch(isOpen, left, { once: true, flush: 'sync' })
  })
}

/** Whether the user was in the midst of something that he will go on with. */
export const loginInterrupts = () => interrupts

/** Whether the user has come back from there this moment, still without a login. */
export const loginJustDeclined = () => !useUserStore().hasLogin && performance.now() - leftAt < 500
