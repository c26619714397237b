/*
 * Puts a login check, a profile and a certification check between a tap and the page it asks for.
 * The first step that isn't met ends the attempt, and the page opens only if there is no prompt
 * left to show.
 */
import { computed } from 'vue'
import { askForLogin } from '@/api/client/askForLogin'
import { certificationOf } from '@/api/people/currentEntity'
import type { Route } from '@/app/featurePackage'
import { confirm, toast } from '@/app/messages'
import { useNavigation } from '@/app/pageHooks'
import { throttleTap } from '@/components/page/throttleTap'
import { openCertification } from '@/components/person/openCertification'
import { ensureProfile, useOwnProfile } from '@/components/person/useOwnProfile'
import { useUserStore } from '@/store/useUserStore'
import { getCertificationPrompt } from './certificationPrompt'

/**
 * Returns the name for the greeting, and a function that opens a page if the user's entity is certified. Otherwise, it
 * offers the login or the certification.
 */
export function useCertificationGuard() {
  const user = useUserStore()
  const { navigateTo } = useNavigation()
  const profile = useOwnProfile()

  async function openIfCertified(route: Route) {
    // Comes first, so that a logged-out user gets the login and not a question about
    // certification.
    if (!user.hasLogin) return askForLogin()
    const entity = await ensureProfile(profile.value)
    // Without a profile the certification is unknown, so no page opens.
    if (!entity) return
    const prompt = getCertificationPrompt(certificationOf(entity))
    if (!prompt) return navigateTo(route)
    // During a review the user can only wait, so there is no question to confirm.
    if ('toastText' in prompt) return toast(prompt.toastText)
    if (await confirm({ content: prompt.question, confirmText: '跳转', cancelText: '取消' }))
      await openCertification('/pages/subsidy/home/index')
  }

  const name = computed(() => {
    const { nickname, username } = user.company_auth_info
    // `||` also skips empty strings: an empty business name gives way to the nickname.
    return profile.value?.businessName || nickname || username || ''
  })
  return { name, openIfCertified: throttleTap(openIfCertified) }
}
