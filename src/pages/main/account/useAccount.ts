import { ref, watch } from 'vue'
import { getOwnUserId } from '@/api/client/callsWithLogin'
import { getUserLabels, type UserLabels } from '@/api/people/accountCalls'
import { onPageShow } from '@/app/pageHooks'
import { useOwnProfile } from '@/components/person/useOwnProfile'
import { useUserStore } from '@/store/useUserStore'

/** Returns the texts of the user's labels. The two levels of the identity form one label: "农户/种植户". */
export function getLabelTexts(labels: Partial<UserLabels>) {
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

/** Returns the user's profile and labels, which reload each time the page is shown. Both are empty without a login. */
export function useAccount() {
  const user = useUserStore()
  const profile = useOwnProfile()
  const labels = ref<string[]>([])
  const getToken = () => user.company_auth_info.token

  async function loadLabels() {
    const tokenBefore = getToken()
    const reply = await getUserLabels(getOwnUserId()).catch(() => undefined)
    if (reply?.data && tokenBefore === getToken()) labels.value = getLabelTexts(reply.data)
  }

  // The page stays open below a login page: the next user must not see the previous user's labels.
  watch(getToken, () => (labels.value = []))
  onPageShow(() => user.hasLogin && loadLabels())

  return { profile, labels }
}
