import type { UserProfile } from '@/api/people/certificationCalls'
import { certificationOf, type CertificationState } from '@/api/people/currentEntity'
import type { StateLook } from '@/components/cards/stateLook'
import { certificationLabels, certificationTones } from '@/components/person/certificationLabels'

const texts = { ...certificationLabels, refused: '认证不通过，请重新认证' }

/** Returns the label and colour of a certification state. */
export const getCertificationLook = (certification: CertificationState): StateLook => ({
  text: texts[certification],
  tone: certificationTones[certification],
})

/**
 * Returns the toast and the next page for a tap on "认证信息". Without a profile, this is the page of the certified
 * entity, which loads the profile itself.
 */
export function getCertificationStep(profile: UserProfile | undefined) {
  const certification = profile ? certificationOf(profile) : 'passed'
  const type = profile?.jyztDto?.xzText === '自然人' ? 1 : 2
  return {
    none: { opensCertification: true },
    waiting: { message: '用户实名认证审核中！' },
    passed: { type },
    refused: { message: '用户实名认证审核未通过，请重新提交认证！', opensCertification: true },
  }[certification]
}
