import { reviewSamplePoint, type SamplePoint } from '@/api/survey/soilCensusCalls'
import { emit } from '@/app/events'
import { loadingWhile } from '@/app/loadingWhile'
import { toast } from '@/app/messages'
import { acceptRepetition } from '@/app/outcome'
import { useSubmit } from '@/app/useSubmit'
import type { useRecord } from '@/components/page/useRecord'

type Review = Parameters<typeof reviewSamplePoint>[0]

/** The survey that the page shows. */
export type ShownSurvey = Pick<ReturnType<typeof useRecord<SamplePoint>>, 'record' | 'load'>

const reviewTexts = {
  1: { running: '审核通过中...', done: '审核通过' },
  2: { running: '驳回中...', done: '驳回成功' },
}

/** Sends the review of a survey. `leave` runs after a success if the user is still on the page. */
export function useCensusReview(survey: ShownSurvey, leave: () => unknown) {
  let currentTexts = reviewTexts[1]

  /** The server refuses a second approval, for example after the response to the first one was lost. */
  const send = async (review: Review) =>
    acceptRepetition(await reviewSamplePoint(review), async () => {
      await survey.load()
      const { reviewStatus, sanpuReviewDTO } = survey.record.value ?? {}
      return (
        Number(reviewStatus) === review.reviewStatus &&
        (review.reviewStatus === 1 || sanpuReviewDTO?.reviewOpinion === review.reviewOpinion)
      )
    })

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
