import { askForLogin } from '@/api/client/askForLogin'
import { navigateTo } from '@/app/pageStack'
import { useUserStore } from '@/store/useUserStore'

/** Opens the page on which the user chooses the kind of a new snapshot, or the login page if the user is logged out. */
export function startNewSnapshot() {
  if (!useUserStore().hasLogin) return askForLogin()
  void navigateTo('/pages/subPack/randomClap/informationEntry/step2/index')
}
