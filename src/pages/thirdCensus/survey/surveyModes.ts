import type { SamplePoint } from '@/api/survey/soilCensusCalls'

/** What a form of a sample point is opened for. */
type SurveyMode = 'new' | 'edit' | 'approved' | 'audit' | 'reject'

/**
 * The fields by who sets them: "preset" ones whoever adds the point, "identity" ones the census plan
 * or else whoever adds it, "survey" ones the surveyor.
 */
type FieldGroup = 'preset' | 'identity' | 'survey'

const modes: Record<SurveyMode, { title: string; changes: FieldGroup[] }> = {
  new: { title: '新增三普调查', changes: ['preset', 'identity', 'survey'] },
  edit: { title: '三普调查详情', changes: ['identity', 'survey'] },
  approved: { title: '三普调查详情', changes: [] },
  audit: { title: '三普调查详情', changes: [] },
  reject: { title: '三普调查详情', changes: [] },
}

export function modeOf(id: string | undefined, step: string | undefined, point: SamplePoint) {
  if (step === 'audit' || step === 'reject') return step
  if (!id) return 'new'
  return Number(point.reviewStatus) === 1 ? 'approved' : 'edit'
}

export const surveyTitle = (mode: SurveyMode) => modes[mode].title

/** Which fields rest. Points of the census plan keep their identity. */
export function locksOf(mode: SurveyMode, { addFlag }: SamplePoint): Record<FieldGroup, boolean> {
  const rests = (group: FieldGroup) => !modes[mode].changes.includes(group)
  return {
    preset: rests('preset'),
    identity: rests('identity') || (mode !== 'new' && String(addFlag) === '0'),
    survey: rests('survey'),
  }
}

export type Locks = ReturnType<typeof locksOf>

export type ReviewAction = 'approve' | 'reject'

/** What the reviewer may do. Role "1" may reject, and take an approval back. */
export function reviewActions(
  mode: SurveyMode,
  role: string | undefined,
  { reviewStatus }: SamplePoint,
): ReviewAction[] {
  if (mode === 'reject') return ['reject']
  if (mode !== 'audit' || String(reviewStatus) !== '0') return []
  if (role === '1') return ['reject', 'approve']
  return role === '0' ? ['approve'] : []
}
