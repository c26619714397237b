import type { Certification } from '@/api/people/currentEntity'
import type { Tone } from '../cards/stateLook'

/** What pages say of the user's certification. */
export const certificationWords: Record<Certification, string> = {
  none: '未认证',
  waiting: '认证审核中',
  passed: '认证通过',
  refused: '审核未通过,请核实资料重新提交',
}

export const certificationTones: Record<Certification, Tone> = {
  none: 'over',
  waiting: 'waiting',
  passed: 'good',
  refused: 'bad',
}

/** Why something stays closed while somebody looks at the papers. */
export const stillReviewed = '账号正在审核中，审核通过后开放功能权限'

/** What a user without a passed certification has to do first: under review, only to wait. */
export const stepBeforeOpening = (certification: Certification) =>
  certification === 'waiting' ? stillReviewed : '请先完成经营主体认证'
