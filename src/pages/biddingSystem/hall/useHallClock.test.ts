import { expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { getBidding } from '@/api/trading/biddingCalls'
import { clockTime } from '@/utils/recordTimes'
import { useHallClock } from './useHallClock'

vi.mock('@/api/trading/biddingCalls', () => ({ getBidding: vi.fn() }))

test('a phone that is hours ahead ends no prolonged bidding: only the server does', async () => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', () => Promise.reject(new Error('hidden')))
  const jpjssj = clockTime(Date.now() - 3 * 3_600_000)
  const says = (jpzt: number) =>
    vi.mocked(getBidding).mockResolvedValue({ code: 200, msg: '', data: { jpzt, jpjssj } } as never)
  says(3)
  const end = vi.fn()
  const app = createApp({
    setup() {
      useHallClock('7', end).set(jpjssj, { count: 1, text: '' })
      return () => null
    },
  })
  app.mount(document.createElement('div'))
  await vi.advanceTimersByTimeAsync(60_000)
  expect(end).not.toHaveBeenCalled()
  vi.mocked(getBidding).mockRejectedValueOnce(new Error('offline'))
  says(4)
  await vi.advanceTimersByTimeAsync(20_000)
  expect(end).toHaveBeenCalledOnce()
  app.unmount()
})
