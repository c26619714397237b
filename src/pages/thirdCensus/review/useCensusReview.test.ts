import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import { reviewSamplePoint, type SamplePoint } from '@/api/survey/soilCensusCalls'
import { currentToast } from '@/app/messages'
import { useCensusReview } from './useCensusReview'

vi.mock('@/api/survey/soilCensusCalls', () => ({ reviewSamplePoint: vi.fn() }))

const approval = { checkId: '1', reviewStatus: 1 as const, signature: 'data:' }
const rejection = { checkId: '1', reviewStatus: 2 as const, reviewOpinion: '缺照片' }
const rejectedSurvey = { reviewStatus: 2, sanpuReviewDTO: { reviewOpinion: '缺照片' } }

beforeEach(() => void (currentToast.value = undefined))

test.each([
  ['sends an approval at once', approval, 200, {}, '审核通过'],
  ['accepts that an approval is already stored', approval, 500, { reviewStatus: 1 }, '审核通过'],
  ['accepts that a rejection is already stored', rejection, 500, rejectedSurvey, '驳回成功'],
  [
    'reports no success if another reason is stored',
    { ...rejection, reviewOpinion: '缺海拔' },
    500,
    rejectedSurvey,
    undefined,
  ],
])('%s', async (_, review, code, storedSurvey, expectedToast) => {
  setActivePinia(createPinia())
  vi.mocked(reviewSamplePoint).mockResolvedValue({ code, msg: '', data: null })
  const record = shallowRef<SamplePoint | undefined>({ reviewStatus: 0 })
  const load = vi.fn(async () => void (record.value = storedSurvey))
  const leave = vi.fn()
  let censusReview!: ReturnType<typeof useCensusReview>
  mount({
    setup() {
      censusReview = useCensusReview({ record, load }, leave)
      return () => null
    },
  })
  await censusReview.submit(review)
  expect(load).toHaveBeenCalledTimes(code === 200 ? 0 : 1)
  expect(leave).toHaveBeenCalledTimes(expectedToast ? 1 : 0)
  expect(currentToast.value?.text).toBe(expectedToast)
})
