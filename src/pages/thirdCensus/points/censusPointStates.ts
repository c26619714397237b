import type { SamplePoint } from '@/api/survey/soilCensusCalls'
import type { StateTable } from '@/components/cards/stateLook'

export const surveyStates = {
  1: { text: '已调查', tone: 'good' },
  0: { text: '待调查', tone: 'waiting' },
} satisfies StateTable

export const reviewStates = {
  0: { text: '待审核', tone: 'waiting' },
  1: { text: '审核通过', tone: 'good' },
  2: { text: '审核驳回', tone: 'bad' },
} satisfies StateTable

export type ReviewStep = 'audit' | 'reject'

/** What somebody may do about a point's review: role 1 also takes an approval back. */
export function reviewOffered(
  { isChecked, reviewStatus }: SamplePoint,
  role: number,
): ReviewStep | undefined {
  if (Number(isChecked) !== 1) return undefined
  if (String(reviewStatus) === '0') return 'audit'
  return Number(reviewStatus) === 1 && role === 1 ? 'reject' : undefined
}
