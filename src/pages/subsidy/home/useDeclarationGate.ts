import { computed, shallowRef } from 'vue'
import { certificationOf, loadCurrentEntity } from '@/api/people/currentEntity'
import type { ProfileSummary } from '@/api/people/profileCalls'
import type { Route } from '@/app/featurePackage'
import { confirm, loadingWhile, noAnswer, toast } from '@/app/messages'
import { navigateTo } from '@/app/pageStack'
import { oneTap } from '@/components/page/oneTap'
import { openCertification } from '@/components/person/openCertification'
import { useUserStore } from '@/store/useUserStore'
import { gateFor } from './certificationGate'

/** Lets only those declare whose business entity is certified. */
export function useDeclarationGate() {
  const user = useUserStore()
  const entity = shallowRef<ProfileSummary>()
  let asking: Promise<void> | undefined

  async function ask() {
    if (user.hasLogin) entity.value = await loadCurrentEntity()
  }
  /** Taps while an answer is on its way wait for it. */
  const check = () => (asking ??= ask().finally(() => (asking = undefined)))

  async function pass(route: Route) {
    // He may have been certified since the page opened.
    if (certificationOf(entity.value) !== 'passed') await loadingWhile('加载中', check)
    if (user.hasLogin && !entity.value) return toast(noAnswer)
    const gate = gateFor(certificationOf(entity.value))
    if (!gate) return navigateTo(route)
    if ('toast' in gate) return toast(gate.toast)
    if (await confirm({ content: gate.ask, confirmText: '跳转', cancelText: '取消' }))
      await openCertification('/pages/subsidy/home/index')
  }

  void check()
  const name = computed(() => {
    const { nickname, username } = user.company_auth_info
    return entity.value?.businessName || nickname || username || ''
  })
  return { name, open: oneTap(pass) }
}
