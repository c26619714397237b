import type { SamplePoint } from '@/api/survey/soilCensusCalls'
import { getStateLook, type StateTable } from '@/components/cards/stateLook'

export const surveyStates = {
  1: getStateLook('已调查'),
  0: getStateLook('待调查'),
} satisfies StateTable

export const reviewStates = {
  0: getStateLook('待审核'),
  1: getStateLook('审核通过'),
  2: getStateLook('审核驳回'),
} satisfies StateTable

export type CensusReviewStep = 'audit' | 'reject'

/** Returns the review step that the user may take. Role 1 may also revoke an approval. */
export function getReviewStep(
  { isChecked, reviewStatus }: SamplePoint,
  role: number,
): CensusReviewStep | undefined {
  if (Number(isChecked) !== 1) return undefined
  if (String(reviewStatus) === '0') return 'audit'
  return Number(reviewStatus) === 1 && role === 1 ? 'reject' : undefined
}
