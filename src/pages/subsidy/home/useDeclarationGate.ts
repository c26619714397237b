/*
 * Decides on a tap whether a subsidy page opens, using the certification in the user's profile. A
 * profile that has passed is reused, while any other is loaded again before the decision.
 * Depending on the result, the tap ends in the page, a toast or a question that can lead to the
 * certification.
 */
import { computed } from 'vue'
import { certificationOf } from '@/api/people/currentEntity'
import type { Route } from '@/app/featurePackage'
import { confirm, toast } from '@/app/messages'
import { useNavigation } from '@/app/pageHooks'
import { throttleTap } from '@/components/page/throttleTap'
import { openCertification } from '@/components/person/openCertification'
import { ensureProfile, useOwnProfile } from '@/components/person/useOwnProfile'
import { useUserStore } from '@/store/useUserStore'
import { certificationPrompt } from './certificationGate'

/** Opens subsidy pages only for users whose business entity is certified. */
export function useDeclarationGate() {
  const user = useUserStore()
  const { navigateTo } = useNavigation()
  const profile = useOwnProfile()

  async function openIfCertified(route: Route) {
    // Reloads an uncertified profile: it may have been certified since the page opened.
    const certifiedProfile = certificationOf(profile.value) === 'passed' ? profile.value : undefined
    const entity = user.hasLogin ? await ensureProfile(certifiedProfile) : undefined
    // Stops only logged-in users whose profile couldn't be loaded. A logged-out user goes on
    // without an entity, so `certificationOf` receives undefined.
    if (user.hasLogin && !entity) return
    const requiredPrompt = certificationPrompt(certificationOf(entity))
    // No prompt means that the certification is 'passed'.
    if (!requiredPrompt) return navigateTo(route)
    if ('toast' in requiredPrompt) return toast(requiredPrompt.toast)
    if (await confirm({ content: requiredPrompt.ask, confirmText: '跳转', cancelText: '取消' }))
      await openCertification('/pages/subsidy/home/index')
  }

  const name = computed(() => {
    const { nickname, username } = user.company_auth_info
    // `||` skips empty strings too, so the name falls back to the nickname and then the username.
    return profile.value?.businessName || nickname || username || ''
  })
  return { name, open: throttleTap(openIfCertified) }
}
