import { beforeEach, expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { getBidding, getBiddingRules } from '@/api/trading/biddingCalls'
import { formatDateTime } from '@/utils/recordTimes'
import { type HallClock, useHallClock } from './useHallClock'

vi.mock('@/api/trading/biddingCalls', () => ({
  getBidding: vi.fn(),
  getBiddingRules: vi.fn(async () => ({ data: { delayNumber: 1, delayTime: '每轮5分钟' } })),
}))
beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', () => Promise.reject(new Error('hidden')))
})

function mountClock(onEnd: () => void, onMissedExtension?: () => void) {
  let clock!: HallClock
  const app = createApp({
    setup() {
      clock = useHallClock('7', onEnd, onMissedExtension)
      return () => null
    },
  })
  app.mount(document.createElement('div'))
  return { app, clock }
}

test("only the server ends an extended bidding, even if the phone's clock is hours ahead", async () => {
  const jpjssj = formatDateTime(Date.now() - 3 * 3_600_000)
  const mockState = (jpzt: number) =>
    vi.mocked(getBidding).mockResolvedValue({ code: 200, msg: '', data: { jpzt, jpjssj } } as never)
  mockState(3)
  const onEnd = vi.fn()
  const { app, clock } = mountClock(onEnd)
  clock.setEndTime(jpjssj, { count: 1, text: '' })
  await vi.advanceTimersByTimeAsync(60_000)
  expect(onEnd).not.toHaveBeenCalled()
  vi.mocked(getBidding).mockRejectedValueOnce(new Error('offline'))
  mockState(4)
  await vi.advanceTimersByTimeAsync(20_000)
  expect(onEnd).toHaveBeenCalledOnce()
  app.unmount()
})

test('detects an extension without a message, and ignores a late message with the earlier end time', async () => {
  const jpjssj = formatDateTime(Date.now() + 300_000)
  vi.mocked(getBidding).mockResolvedValue({ code: 200, data: { jpzt: 3, jpjssj } } as never)
  const onMissedExtension = vi.fn()
  const { app, clock } = mountClock(vi.fn(), onMissedExtension)
  const firstEndTime = formatDateTime(Date.now() + 2000)
  clock.setEndTime(firstEndTime, { count: 0, text: '' })
  await vi.advanceTimersByTimeAsync(10_000)
  expect(onMissedExtension).toHaveBeenCalledOnce()
  clock.handleMessage({ jssj: firstEndTime, delayNums: 0 })
  expect([clock.endsAt.value, clock.extensions.value.count]).toEqual([jpjssj, 1])
  app.unmount()
})

test('requests the end time again if the new one passes during a slow response', async () => {
  const timeAfter = (ms: number) => formatDateTime(Date.now() + ms)
  const endTimes = [timeAfter(5000), timeAfter(300_000)]
  vi.mocked(getBidding).mockImplementation(
    async () =>
      ({
        code: 200,
        data: { jpzt: 3, jpjssj: endTimes.length > 1 ? endTimes.shift() : endTimes[0] },
      }) as never,
  )
  vi.mocked(getBiddingRules).mockImplementationOnce(
    () => new Promise((answer) => setTimeout(() => answer({ code: 200 } as never), 8000)),
  )
  const { app, clock } = mountClock(vi.fn())
  clock.setEndTime(timeAfter(1000), { count: 1, text: '' })
  await vi.advanceTimersByTimeAsync(20_000)
  expect(clock.endsAt.value).toBe(endTimes[0])
  app.unmount()
})
