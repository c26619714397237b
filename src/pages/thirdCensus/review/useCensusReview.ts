import { reviewSamplePoint, type SamplePoint } from '@/api/survey/soilCensusCalls'
import { emit } from '@/app/events'
import { loadingWhile } from '@/app/loadingWhile'
import { toast } from '@/app/messages'
import { acceptRepetition, savedOutcome } from '@/app/outcome'
import { useSubmit } from '@/app/useSubmit'
import { useSharedRecord } from '@/components/form/useSharedRecord'
import type { useRecord } from '@/components/page/useRecord'

type Review = Parameters<typeof reviewSamplePoint>[0]

/** The survey that the page shows. */
export type ShownSurvey = Omit<ReturnType<typeof useRecord<SamplePoint>>, 'retry' | 'openCurrent'>

const reviewTexts = {
  1: { running: '审核通过中...', done: '审核通过' },
  2: { running: '驳回中...', done: '驳回成功' },
}

/** Sends the review of a survey. `leave` runs after a success if the user is still on the page. */
export function useCensusReview(survey: ShownSurvey, leave: () => unknown) {
  let currentTexts = reviewTexts[1]
  const checkSurvey = useSharedRecord(
    survey,
    (record, previousRecord) =>
      record.updateTime !== previousRecord?.updateTime ||
      Number(record.reviewStatus) !== Number(previousRecord?.reviewStatus),
    '样点资料有更新，请核对后再审核',
  )

  /** Whether the survey already has this result, for example because the response to an earlier request was lost. */
  function isStored(review: Review) {
    const { reviewStatus, sanpuReviewDTO } = survey.record.value ?? {}
    return (
      !survey.isOutdated() &&
      Number(reviewStatus) === review.reviewStatus &&
      (review.reviewStatus === 1 || sanpuReviewDTO?.reviewOpinion === review.reviewOpinion)
    )
  }

  async function send(review: Review) {
    const refusal = await checkSurvey()
    if (isStored(review)) return savedOutcome
    if (refusal) return refusal
    return acceptRepetition(await reviewSamplePoint(review), async () => {
      await survey.load()
      return isStored(review)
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
