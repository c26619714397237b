import type { SamplePoint } from '@/api/survey/soilCensusCalls'

/** Purpose for which the survey form is opened. */
type SurveyMode = 'new' | 'edit' | 'approved' | 'audit' | 'reject'

/**
 * Fields grouped by when they can be edited, except in a review: "preset" only in a new point, "survey" until the
 * survey is approved. "identity" is like "survey", but locked in points that the census planned.
 */
type FieldGroup = 'preset' | 'identity' | 'survey'

const modes: Record<SurveyMode, { title: string; editableGroups: FieldGroup[] }> = {
  new: { title: '新增三普调查', editableGroups: ['preset', 'identity', 'survey'] },
  edit: { title: '三普调查详情', editableGroups: ['identity', 'survey'] },
  approved: { title: '三普调查详情', editableGroups: [] },
  audit: { title: '三普调查详情', editableGroups: [] },
  reject: { title: '三普调查详情', editableGroups: [] },
}

export function modeOf(id: string | undefined, step: string | undefined, point: SamplePoint) {
  if (step === 'audit' || step === 'reject') return step
  if (!id) return 'new'
  return Number(point.reviewStatus) === 1 ? 'approved' : 'edit'
}

export const getSurveyTitle = (mode: SurveyMode) => modes[mode].title

/** Returns which field groups are locked. "identity" can't be changed for existing points of the census plan. */
export function locksOf(mode: SurveyMode, { addFlag }: SamplePoint): Record<FieldGroup, boolean> {
  const isLocked = (group: FieldGroup) => !modes[mode].editableGroups.includes(group)
  return {
    preset: isLocked('preset'),
    identity: isLocked('identity') || (mode !== 'new' && String(addFlag) === '0'),
    survey: isLocked('survey'),
  }
}

export type Locks = ReturnType<typeof locksOf>

export type ReviewAction = 'approve' | 'reject'

/** Returns the actions offered to the reviewer. In an audit, only role "1" may reject. */
export function getReviewActions(
  mode: SurveyMode,
  role: string | undefined,
  { reviewStatus }: SamplePoint,
): ReviewAction[] {
  if (mode === 'reject') return ['reject']
  if (mode !== 'audit' || String(reviewStatus) !== '0') return []
  if (role === '1') return ['reject', 'approve']
  return role === '0' ? ['approve'] : []
}
