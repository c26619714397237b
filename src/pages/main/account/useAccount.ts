import { ref, watch } from 'vue'
import { ownUserId } from '@/api/client/whoAsks'
import { getUserLabels, type UserLabels } from '@/api/people/accountCalls'
import { onPageShow } from '@/app/pageHooks'
import { useOwnProfile } from '@/components/person/useOwnProfile'
import { useUserStore } from '@/store/useUserStore'

/** What the user's labels read; the two levels of the identity make one. */
export function labelTexts(labels: Partial<UserLabels>) {
  const {
    translatedLabel,
    classifyFirstLevelLabel: first,
    classifySecondLevelLabel: second,
  } = labels
  return [
    ...(translatedLabel ? String(translatedLabel).split(',') : []),
    ...(first && second ? [`${first}/${second}`] : []),
  ]
}

/** The logged-in user, read anew each time the page shows; empty for anyone else. */
export function useAccount() {
  const user = useUserStore()
  const profile = useOwnProfile()
  const labels = ref<string[]>([])
  const token = () => user.company_auth_info.token

  async function readLabels() {
    const asked = token()
    const reply = await getUserLabels(ownUserId()).catch(() => undefined)
    if (reply?.data && asked === token()) labels.value = labelTexts(reply.data)
  }

  // The page lives on under a login page: the next user must not see the one before.
  watch(token, () => (labels.value = []))
  onPageShow(() => user.hasLogin && readLabels())

  return { profile, labels }
}
