import { shallowRef, watch } from 'vue'
import { askForLogin } from '@/api/client/askForLogin'
import { certificationOf, loadCurrentEntity } from '@/api/people/currentEntity'
import type { ProfileSummary } from '@/api/people/profileCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { noAnswer, toast } from '@/app/messages'
import { onPageShow } from '@/app/pageHooks'
import { rememberPage } from '@/app/rememberPage'
import { useUserStore } from '@/store/useUserStore'
import { wait } from '@/utils/wait'
import { certificationWords, stillReviewed } from './certificationWords'

/** The logged-in user with his current entity, read each time the page shows; nothing for anyone else. */
export function useOwnProfile() {
  const user = useUserStore()
  const profile = shallowRef<ProfileSummary>()

  async function load() {
    if (user.hasLogin) profile.value = (await loadCurrentEntity()) ?? profile.value
  }
  // Whoever logs in next must not see the one before.
  watch(
    () => user.company_auth_info.token,
    () => (profile.value = undefined),
  )
  onPageShow(load)
  return profile
}

/**
 * The profile that a tap needs, loaded where it is not there yet: before the answer has come, nobody should be
 * called uncertified. Without one the user is told; whoever has gone on meanwhile is left alone.
 */
export async function neededProfile(known: ProfileSummary | undefined) {
  if (known) return known
  const stillHere = rememberPage()
  const tell = () => stillHere() && toast(noAnswer)
  const profile = await loadingWhile('加载中', () => loadCurrentEntity(tell))
  return stillHere() ? profile : undefined
}

const reasons = {
  none: '您还未认证，请先完成认证',
  waiting: stillReviewed,
  refused: certificationWords.refused,
}

/**
 * Whether the user may trade for a certified business entity. Anyone else is told why not, and where
 * nothing has been handed in yet, `begin` may lead to the certification.
 */
export async function tradesForEntity(known?: ProfileSummary, begin?: () => unknown) {
  if (!useUserStore().hasLogin) {
    askForLogin()
    return false
  }
  const profile = await neededProfile(known)
  if (!profile) return false
  const certification = certificationOf(profile)
  if (certification === 'passed' && profile.businessId) return true
  // A certification without an entity is none.
  const state = certification === 'passed' ? 'none' : certification
  toast(reasons[state])
  if (state === 'none' && begin) {
    const stillHere = rememberPage()
    await wait(1000)
    if (stillHere()) begin()
  }
  return false
}
