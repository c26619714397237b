import { reviewSamplePoint } from '@/api/survey/soilCensusCalls'
import { emit } from '@/app/events'
import { loadingWhile } from '@/app/loadingWhile'
import { toast } from '@/app/messages'
import { useSubmit } from '@/app/useSubmit'

type Review = Parameters<typeof reviewSamplePoint>[0]

const reviewTexts = {
  1: { running: '审核通过中...', done: '审核通过' },
  2: { running: '驳回中...', done: '驳回成功' },
}

/** Sends the review of a survey. `leave` runs after a success if the user is still on the page. */
export function useCensusReview(leave: () => unknown) {
  let currentTexts = reviewTexts[1]
  return useSubmit(
    (review: Review) => {
      currentTexts = reviewTexts[review.reviewStatus]
      return loadingWhile(currentTexts.running, () => reviewSamplePoint(review))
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
