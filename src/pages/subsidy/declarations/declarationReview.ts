import type { ReviewStep } from '@/api/money/subsidyCalls'
import { clockTime } from '@/utils/recordTimes'
import type { BarStep } from './shownStep'

/** Number of the payment step, the only one with an icon for success. */
const lastStep = 5

function signOf({ state, isReject, type }: ReviewStep) {
  if (!state) return undefined
  if (!isReject) return 'refused'
  return Number(type) === lastStep ? 'passed' : undefined
}

export const reviewSteps = (steps: ReviewStep[]): BarStep[] =>
  steps.map((step) => ({
    title: step.lcName,
    time: clockTime(step.czTime),
    reached: !!step.state,
    sign: signOf(step),
  }))

/** Returns the number of the last step before the first one that isn't reached; 0 if there is none. */
export function reviewPosition(steps: ReviewStep[]) {
  const ahead = steps.findIndex(({ state }) => !state)
  const reached = ahead < 0 ? steps : steps.slice(0, ahead)
  return Number(reached.at(-1)?.type ?? 0)
}
