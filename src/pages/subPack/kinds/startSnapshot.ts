import { askForLogin } from '@/api/loginPage'
import { navigateTo } from '@/app/pageStack'
import { useUserStore } from '@/store/user'

/** Starts a new snapshot with its kind. */
export function publish() {
  if (!useUserStore().hasLogin) return askForLogin()
  void navigateTo('/pages/subPack/randomClap/informationEntry/step2/index')
}
