import { certificationOf } from '@/api/people/currentEntity'
import type { ProfileSummary } from '@/api/people/profileCalls'

const textsByState = {
  none: { text: '暂未认证', advice: '请完成' },
  waiting: { text: '待审核', advice: '请等待' },
  passed: { text: '审核通过', advice: '请完成' },
  refused: { text: '审核不通过', advice: '请完成' },
}

/** Returns the state of the user's certification, and the banner's texts about it. `advice` comes before "用户认证". */
export function getCertificationBanner(
  profile: Partial<Pick<ProfileSummary, 'businessId' | 'shzt'>> | undefined,
) {
  const certification = profile?.businessId ? certificationOf(profile) : 'none'
  return { certification, isCertified: certification === 'passed', ...textsByState[certification] }
}
