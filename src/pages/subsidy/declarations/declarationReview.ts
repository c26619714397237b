import type { ReviewStep } from '@/api/money/subsidyCalls'
import { formatDateTime } from '@/utils/recordTimes'
import type { ProgressStep } from './progressStep'

/** Only this step shows an icon once it is passed. The others show one only if they are rejected. */
const paymentStepNumber = 5

function iconOf({ state, isReject, type }: ReviewStep) {
  if (!state) return undefined
  if (!isReject) return 'refused'
  return Number(type) === paymentStepNumber ? 'passed' : undefined
}

export const toProgressSteps = (steps: ReviewStep[]): ProgressStep[] =>
  steps.map((step) => ({
    title: step.lcName,
    time: formatDateTime(step.czTime),
    isReached: !!step.state,
    icon: iconOf(step),
  }))

/**
 * Returns the `position` for `SubsidyStepsBar`: the index of the next step. It equals the number of the last reached
 * step, because numbers start at 1.
 */
export function getReviewPosition(steps: ReviewStep[]) {
  const firstUnreachedIndex = steps.findIndex(({ state }) => !state)
  const reachedSteps = firstUnreachedIndex < 0 ? steps : steps.slice(0, firstUnreachedIndex)
  return Number(reachedSteps.at(-1)?.type ?? 0)
}
