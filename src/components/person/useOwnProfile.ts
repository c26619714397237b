import { shallowRef, watch } from 'vue'
import { askForLogin } from '@/api/client/askForLogin'
import { certificationOf, loadCurrentEntity } from '@/api/people/currentEntity'
import type { ProfileSummary } from '@/api/people/profileCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { networkErrorText, toast } from '@/app/messages'
import { onPageShow } from '@/app/pageHooks'
import { rememberPage } from '@/app/rememberPage'
import { useUserStore } from '@/store/useUserStore'
import { wait } from '@/utils/wait'
import { certificationLabels, underReviewText } from './certificationLabels'

/** The logged-in user's profile with the current entity, loaded whenever the page shows; undefined without a login. */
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
  return profile
}

/**
 * Returns the profile, loading it if necessary, so that an early tap doesn't treat a certified user as uncertified. If
 * loading fails, shows a toast. Returns undefined if the user has left the page meanwhile.
 */
export async function ensureProfile(known: ProfileSummary | undefined) {
  if (known) return known
  const isStillHere = rememberPage()
  const showNoAnswer = () => isStillHere() && toast(networkErrorText)
  const profile = await loadingWhile('加载中', () => loadCurrentEntity(showNoAnswer))
  return isStillHere() ? profile : undefined
}

const reasons = {
  none: '您还未认证，请先完成认证',
  waiting: underReviewText,
  refused: certificationLabels.refused,
}

/**
 * Whether the user may trade for a certified business entity. If not, a toast says why. If no certification has been
 * submitted yet, calls `begin`, which can start one.
 */
export async function canTradeForEntity(known?: ProfileSummary, begin?: () => unknown) {
  if (!useUserStore().hasLogin) {
    askForLogin()
    return false
  }
  const profile = await ensureProfile(known)
  if (!profile) return false
  const certification = certificationOf(profile)
  if (certification === 'passed' && profile.businessId) return true
  // A certification without an entity doesn't count.
  const state = certification === 'passed' ? 'none' : certification
  toast(reasons[state])
  if (state === 'none' && begin) {
    const stillHere = rememberPage()
    await wait(1000)
    if (stillHere()) begin()
  }
  return false
}
