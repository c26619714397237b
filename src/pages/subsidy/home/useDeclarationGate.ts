import { computed } from 'vue'
import { certificationOf } from '@/api/people/currentEntity'
import type { Route } from '@/app/featurePackage'
import { confirm, toast } from '@/app/messages'
import { useNavigation } from '@/app/pageHooks'
import { oneTap } from '@/components/page/oneTap'
import { openCertification } from '@/components/person/openCertification'
import { neededProfile, useOwnProfile } from '@/components/person/useOwnProfile'
import { useUserStore } from '@/store/useUserStore'
import { gateFor } from './certificationGate'

/** Opens subsidy pages only for users whose business entity is certified. */
export function useDeclarationGate() {
  const user = useUserStore()
  const { navigateTo } = useNavigation()
  const profile = useOwnProfile()

  async function pass(route: Route) {
    // Reloads a profile that isn't certified: that may have changed since the page opened.
    const known = certificationOf(profile.value) === 'passed' ? profile.value : undefined
    const entity = user.hasLogin ? await neededProfile(known) : undefined
    if (user.hasLogin && !entity) return
    const gate = gateFor(certificationOf(entity))
    if (!gate) return navigateTo(route)
    if ('toast' in gate) return toast(gate.toast)
    if (await confirm({ content: gate.ask, confirmText: '跳转', cancelText: '取消' }))
      await openCertification('/pages/subsidy/home/index')
  }

  const name = computed(() => {
    const { nickname, username } = user.company_auth_info
    return profile.value?.businessName || nickname || username || ''
  })
  return { name, open: oneTap(pass) }
}
