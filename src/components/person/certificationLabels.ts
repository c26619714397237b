import type { CertificationState } from '@/api/people/currentEntity'
import type { Tone } from '../cards/stateLook'

/** Text for each state of the user's certification. */
export const certificationLabels: Record<CertificationState, string> = {
  none: '未认证',
  waiting: '认证审核中',
  passed: '认证通过',
  refused: '审核未通过,请核实资料重新提交',
}

export const certificationTones: Record<CertificationState, Tone> = {
  none: 'over',
  waiting: 'waiting',
  passed: 'good',
  refused: 'bad',
}

/** Message for a function that is locked while the certification is under review. */
export const underReviewText = '账号正在审核中，审核通过后开放功能权限'

/** Returns the hint for an uncertified user: apply for certification, or wait for the review. */
export const getCertificationHint = (certification: CertificationState) =>
  certification === 'waiting' ? underReviewText : '请先完成经营主体认证'
