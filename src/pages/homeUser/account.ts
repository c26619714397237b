import { ref, shallowRef, watch } from 'vue'
import { getUserLabelApi, type UserLabels } from '@/api/account'
import { getNicknameAndPhoneAndImg, type ProfileSummary } from '@/api/base'
import type { ApiReply } from '@/api/request'
import { onPageShow } from '@/app/page'
import { storage } from '@/device/storage'
import { type AuthRecord, useUserStore } from '@/store/user'

/** What the user's labels read; the two levels of the identity make one. */
export function labelTexts(labels: Partial<UserLabels>) {
  const {
    translatedLabel,
    classifyFirstLevelLabel: first,
    classifySecondLevelLabel: second,
  } = labels
  return [
    ...(translatedLabel ? translatedLabel.split(',') : []),
    ...(first && second ? [`${first}/${second}`] : []),
  ]
}

/** The whole app works with the business entity that the profile names. */
function keepEntity({ businessId, shzt }: ProfileSummary) {
  useUserStore().setJyztId(businessId)
  if (!businessId && !shzt) return
  const login = storage.get<AuthRecord>('COMPANY_AUTH_INFO')
  storage.set('COMPANY_AUTH_INFO', { ...login, jyztShzt: shzt })
  storage.set('jyztId', businessId)
}

/** The logged-in user, read anew each time the page shows; empty for anyone else. */
export function useAccount() {
  const user = useUserStore()
  const profile = shallowRef<ProfileSummary>()
  const labels = ref<string[]>([])

  /** Nothing for an answer that comes when its login has ended. */
  async function ask<Data>(call: Promise<ApiReply<Data>>) {
    const { token } = user.company_auth_info
    const reply = await call.catch(() => undefined)
    return token === user.company_auth_info.token ? reply?.data : undefined
  }

  async function readProfile() {
    const answer = await ask(getNicknameAndPhoneAndImg())
    if (!answer) return
    profile.value = answer
    keepEntity(answer)
  }

  async function readLabels() {
    const answer = await ask(getUserLabelApi(user.company_auth_info.userId ?? ''))
    if (answer) labels.value = labelTexts(answer)
  }

  // The page lives on under a login page: the next user must not see the one before.
  watch(
    () => user.company_auth_info.token,
    () => {
      profile.value = undefined
      labels.value = []
    },
  )

  onPageShow(() => {
    if (!user.hasLogin) return
    void readProfile()
    void readLabels()
  })

  return { profile, labels }
}
