import { shallowRef, watch } from 'vue'
import type { ProfileSummary } from '@/api/base'
import { certified, loadCurrentEntity } from '@/api/currentEntity'
import { loadingWhile, msg, noAnswer } from '@/app/messages'
import { onPageShow } from '@/app/page'
import { navigateTo, topPage } from '@/app/pageStack'
import { useUserStore } from '@/store/user'
import { wait } from '@/utils/wait'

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

const reasons: Record<string, string | undefined> = {
  0: '账号正在审核中，审核通过后开放功能权限',
  2: '审核未通过,请核实资料重新提交',
}

/**
 * Whether the user may trade for a certified business entity. Anyone else is told why not, and where
 * nothing has been handed in yet, `begin` may lead to the certification.
 */
export async function tradesForEntity(known?: ProfileSummary, begin?: () => unknown) {
  if (!useUserStore().hasLogin) {
    void navigateTo('/pages/login/login')
    return false
  }
  // Before the answer has come, nobody should be called uncertified.
  const profile = known ?? (await loadingWhile('加载中', loadCurrentEntity))
  if (profile?.shzt === certified && profile.businessId) return true
  const reason = reasons[profile?.shzt ?? '']
  if (!profile) msg(noAnswer)
  else msg(reason ?? '您还未认证，请先完成认证')
  if (profile && !reason && begin) {
    const page = topPage.value
    await wait(1000)
    if (topPage.value === page) begin()
  }
  return false
}
