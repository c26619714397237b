import type { UserProfile } from '@/api/people/certificationCalls'
import { type Certification, certificationOf } from '@/api/people/currentEntity'
import type { StateLook } from '@/components/cards/stateLook'
import { certificationLabels, certificationTones } from '@/components/person/certificationLabels'

const texts = { ...certificationLabels, refused: '认证不通过，请重新认证' }

/** Certification status of the user's entity. */
export const certificationLook = (certification: Certification): StateLook => ({
  text: texts[certification],
  tone: certificationTones[certification],
})

/**
 * Returns the toast and next page for a tap on "认证信息". If the profile is missing, the certified entity's page checks.
 */
export function certificationStep(profile: UserProfile | undefined) {
  const certification = profile ? certificationOf(profile) : 'passed'
  const type = profile?.jyztDto?.xzText === '自然人' ? 1 : 2
  return {
    none: { begins: true },
    waiting: { message: '用户实名认证审核中！' },
    passed: { type },
    refused: { message: '用户实名认证审核未通过，请重新提交认证！', begins: true },
  }[certification]
}
