import type { ProfileSummary } from '@/api/base'
import { certified } from '@/api/currentEntity'

const states = ['待审核', '审核通过', '审核不通过']

/** What the portal says of the account's certification. */
export function certificationOf(
  profile: Partial<Pick<ProfileSummary, 'businessId' | 'shzt'>> | undefined,
) {
  const { businessId, shzt } = profile ?? {}
  const state = Number(shzt || 0)
  return {
    passed: !!businessId && String(shzt) === certified,
    refused: !!businessId && state === 2,
    text: businessId ? (states[state] ?? '暂无') : '暂未认证',
    /** What comes before "用户认证". */
    advice: businessId && state === 0 ? '请等待' : '请完成',
  }
}
