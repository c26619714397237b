import type { ReviewStep } from '@/api/money/subsidyCalls'
import { formatDateTime } from '@/utils/recordTimes'
import type { BarStep } from './shownStep'

/** Number of the payment step, the only one with an icon for success. */
const paymentStep = 5

function signOf({ state, isReject, type }: ReviewStep) {
  if (!state) return undefined
  if (!isReject) return 'refused'
  return Number(type) === paymentStep ? 'passed' : undefined
}

export const reviewSteps = (steps: ReviewStep[]): BarStep[] =>
  steps.map((step) => ({
    title: step.lcName,
    time: formatDateTime(step.czTime),
    reached: !!step.state,
    sign: signOf(step),
  }))

/** Returns the number of the last step completed without a gap; 0 if the first step isn't complete. */
export function reviewPosition(steps: ReviewStep[]) {
  const firstUnreachedIndex = steps.findIndex(({ state }) => !state)
  const reachedSteps = firstUnreachedIndex < 0 ? steps : steps.slice(0, firstUnreachedIndex)
  return Number(reachedSteps.at(-1)?.type ?? 0)
}
