import { askForLogin } from '@/api/client/askForLogin'
import { navigateTo } from '@/app/pageStack'
import { useUserStore } from '@/store/useUserStore'

/** Starts a new snapshot with its kind. */
export function publish() {
  if (!useUserStore().hasLogin) return askForLogin()
  void navigateTo('/pages/subPack/randomClap/informationEntry/step2/index')
}
