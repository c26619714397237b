import type { ShallowRef } from 'vue'
import { reviewSamplePoint, type SamplePoint } from '@/api/survey/soilCensusCalls'
import { emit } from '@/app/events'
import { loadingWhile } from '@/app/loadingWhile'
import { networkErrorText, toast } from '@/app/messages'
import { acceptRepetition, createRefusal, type Outcome, savedOutcome } from '@/app/outcome'
import { useSubmit } from '@/app/useSubmit'

type Review = Parameters<typeof reviewSamplePoint>[0]

/** The survey that the page shows, from `useRecord`. */
export interface ShownSurvey {
  record: Readonly<ShallowRef<SamplePoint | undefined>>
  load: () => Promise<unknown>
  isOutdated: () => boolean
}

const reviewTexts = {
  1: { running: '审核通过中...', done: '审核通过' },
  2: { running: '驳回中...', done: '驳回成功' },
}

/** Whether the survey already has this result, for example because the response to an earlier request was lost. */
const isStored = (review: Review, { reviewStatus, sanpuReviewDTO }: SamplePoint) =>
  Number(reviewStatus) === review.reviewStatus &&
  (review.reviewStatus === 1 || sanpuReviewDTO?.reviewOpinion === review.reviewOpinion)

/** Sends the review of a survey. `leave` runs after a success if the user is still on the page. */
export function useCensusReview(survey: ShownSurvey, leave: () => unknown) {
  let currentTexts = reviewTexts[1]

  /**
   * Loads the survey again, because the surveyor may have changed it since the expert opened it. Returns the outcome if
   * the review needn't or mustn't be sent.
   */
  async function checkSurvey(review: Review): Promise<Outcome | undefined> {
    const shownSurvey = survey.record.value
    await survey.load()
    const storedSurvey = survey.record.value
    if (survey.isOutdated() || !storedSurvey) return createRefusal(networkErrorText)
    if (isStored(review, storedSurvey)) return savedOutcome
    const isUnchanged =
      storedSurvey.updateTime === shownSurvey?.updateTime &&
      Number(storedSurvey.reviewStatus) === Number(shownSurvey?.reviewStatus)
    return isUnchanged ? undefined : createRefusal('样点资料有更新，请核对后再审核')
  }

  async function send(review: Review) {
    const outcome = await checkSurvey(review)
    if (outcome) return outcome
    return acceptRepetition(await reviewSamplePoint(review), async () => {
      await survey.load()
      return isStored(review, survey.record.value!)
    })
  }

  return useSubmit(
    (review: Review) => {
      currentTexts = reviewTexts[review.reviewStatus]
      return loadingWhile(currentTexts.running, () => send(review))
    },
    () => ({
      name: '审核',
      refresh: () => emit('update2'),
      onSuccess() {
        toast(currentTexts.done)
        return leave()
      },
      lostResponse: { isUpdate: true },
    }),
  )
}
