import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { computed, shallowRef } from 'vue'
import { reviewSamplePoint, type SamplePoint } from '@/api/survey/soilCensusCalls'
import { currentToast } from '@/app/messages'
import { useCensusReview } from './useCensusReview'

vi.mock('@/api/survey/soilCensusCalls', () => ({
  reviewSamplePoint: vi.fn(async () => ({ code: 200 })),
}))

const shownSurvey: SamplePoint = { id: '1', reviewStatus: 0, updateTime: '2026-05-01 08:00:00' }
const approval = { checkId: '1', reviewStatus: 1 as const, signature: 'data:' }
const rejection = { checkId: '1', reviewStatus: 2 as const, reviewOpinion: '缺照片' }
const rejectedSurvey = { reviewStatus: 2, sanpuReviewDTO: { reviewOpinion: '缺照片' } }
const changedText = '样点资料有更新，请核对后再审核'

test.each([
  ['sends the approval of an unchanged survey', approval, {}, true, '审核通过'],
  ['sends no approval twice', approval, { reviewStatus: 1 }, false, '审核通过'],
  ['sends no rejection twice', rejection, rejectedSurvey, false, '驳回成功'],
  [
    'lets the expert read the reason of another rejection first',
    { ...rejection, reviewOpinion: '缺海拔' },
    rejectedSurvey,
    false,
    changedText,
  ],
  [
    'lets the expert read what the surveyor has changed first',
    approval,
    { updateTime: '2026-05-01 09:00:00' },
    false,
    changedText,
  ],
])('%s', async (_, review, storedChanges, isSent, expectedToast) => {
  setActivePinia(createPinia())
  vi.mocked(reviewSamplePoint).mockClear()
  const record = shallowRef<SamplePoint | undefined>(shownSurvey)
  const survey = {
    record,
    state: computed(() => 'loaded' as const),
    refusal: shallowRef<string>(),
    isOutdated: () => false,
    load: async () => void (record.value = { ...shownSurvey, ...storedChanges }),
  }
  const leave = vi.fn()
  let censusReview!: ReturnType<typeof useCensusReview>
  mount({
    setup() {
      censusReview = useCensusReview(survey, leave)
      return () => null
    },
  })
  await censusReview.submit(review)
  expect(reviewSamplePoint).toHaveBeenCalledTimes(isSent ? 1 : 0)
  expect(leave).toHaveBeenCalledTimes(expectedToast === changedText ? 0 : 1)
  expect(currentToast.value?.text).toBe(expectedToast)
})
