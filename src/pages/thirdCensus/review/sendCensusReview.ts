import { reviewSamplePoint } from '@/api/survey/soilCensusCalls'
import { emit } from '@/app/events'
import { loadingWhile } from '@/app/loadingWhile'
import { noAnswer, toast } from '@/app/messages'

type Review = Parameters<typeof reviewSamplePoint>[0]

const words = {
  1: { running: '审核通过中...', done: '审核通过' },
  2: { running: '驳回中...', done: '驳回成功' },
}

/** Whether the server took the review. The user is told, and so is the list, also where nobody knows. */
export async function sendCensusReview(review: Review) {
  const { running, done } = words[review.reviewStatus]
  try {
    const { code } = await loadingWhile(running, () => reviewSamplePoint(review))
    if (code !== 200) return false
  } catch (error) {
    console.warn(error)
    toast(noAnswer)
    emit('update2')
    return false
  }
  toast(done)
  emit('update2')
  return true
}
