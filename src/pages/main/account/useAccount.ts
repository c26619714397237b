import { ref, watch } from 'vue'
import { ownUserId } from '@/api/client/whoAsks'
import { getUserLabels, type UserLabels } from '@/api/people/accountCalls'
import { onPageShow } from '@/app/pageHooks'
import { useOwnProfile } from '@/components/person/useOwnProfile'
import { useUserStore } from '@/store/useUserStore'

/** Returns the texts of the user's labels. The two levels of the identity form one label. */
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

/** Returns the logged-in user's profile and labels, reloaded on each page show; empty without a login. */
export function useAccount() {
  const user = useUserStore()
  const profile = useOwnProfile()
  const labels = ref<string[]>([])
  const token = () => user.company_auth_info.token

  async function readLabels() {
    const tokenBefore = token()
    const reply = await getUserLabels(ownUserId()).catch(() => undefined)
    if (reply?.data && tokenBefore === token()) labels.value = labelTexts(reply.data)
  }

  // The page stays open below a login page: the next user must not see the previous user's labels.
  watch(token, () => (labels.value = []))
  onPageShow(() => user.hasLogin && readLabels())

  return { profile, labels }
}
