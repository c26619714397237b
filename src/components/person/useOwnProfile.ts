import { shallowRef, watch } from 'vue'
import { askForLogin } from '@/api/client/askForLogin'
import { certificationOf, loadCurrentEntity } from '@/api/people/currentEntity'
import type { ProfileSummary } from '@/api/people/profileCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { networkErrorText, toast } from '@/app/messages'
import { onNetworkBack } from '@/app/onNetworkBack'
import { onPageShow } from '@/app/pageHooks'
import { rememberPage } from '@/app/rememberPage'
import { useUserStore } from '@/store/useUserStore'
import { wait } from '@/utils/wait'
import { certificationLabels, underReviewText } from './certificationLabels'

/** Returns the user's profile with the current entity. It loads each time the page shows, if the user is logged in. */
export function useOwnProfile() {
  const user = useUserStore()
  const profile = shallowRef<ProfileSummary>()

  async function load() {
    if (user.hasLogin) profile.value = (await loadCurrentEntity()) ?? profile.value
  }
  // The next user to log in must not see the previous user's profile.
  watch(
    () => user.company_auth_info.token,
    () => (profile.value = undefined),
  )
  onPageShow(load)
  onNetworkBack(() => (profile.value ? undefined : load()))
  return profile
}

/**
 * Returns the profile, and loads it first if necessary: a tap before it has loaded must not treat a certified user as
 * uncertified. Returns undefined if the user has left the page, or if loading fails (usually with a toast).
 */
export async function ensureProfile(loadedProfile: ProfileSummary | undefined) {
  if (loadedProfile) return loadedProfile
  const isStillHere = rememberPage()
  const showNetworkError = () => isStillHere() && toast(networkErrorText)
  const profile = await loadingWhile('加载中', () => loadCurrentEntity(showNetworkError))
  return isStillHere() ? profile : undefined
}

const refusalTexts = {
  none: '您还未认证，请先完成认证',
  waiting: underReviewText,
  refused: certificationLabels.refused,
}

/**
 * Returns whether the user may trade for a certified business entity. If not, opens the login page or shows the reason
 * in a toast. If there is no certification yet, also calls `startCertification`.
 */
export async function canTradeForEntity(
  loadedProfile?: ProfileSummary,
  startCertification?: () => unknown,
) {
  if (!useUserStore().hasLogin) {
    askForLogin()
    return false
  }
  const profile = await ensureProfile(loadedProfile)
  if (!profile) return false
  const certification = certificationOf(profile)
  if (certification === 'passed' && profile.businessId) return true
  // A certification without an entity doesn't count.
  const state = certification === 'passed' ? 'none' : certification
  toast(refusalTexts[state])
  if (state === 'none' && startCertification) {
    const isStillHere = rememberPage()
    await wait(1000)
    if (isStillHere()) startCertification()
  }
  return false
}
