import { askForLogin } from '@/api/client/askForLogin'
import { navigateTo } from '@/app/pageStack'
import { useUserStore } from '@/store/useUserStore'

/** Starts a new snapshot with the choice of its kind. Users who are logged out get the login page. */
export function startNewSnapshot() {
  if (!useUserStore().hasLogin) return askForLogin()
  void navigateTo('/pages/subPack/randomClap/informationEntry/step2/index')
}
