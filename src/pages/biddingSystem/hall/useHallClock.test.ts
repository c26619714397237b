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

function mountClock(end: () => void, goesOn?: () => void) {
  let clock!: HallClock
  const app = createApp({
    setup() {
      clock = useHallClock('7', end, goesOn)
      return () => null
    },
  })
  app.mount(document.createElement('div'))
  return { app, clock }
}

test("only the server ends a prolonged bidding, even if the phone's clock is hours ahead", async () => {
  const jpjssj = formatDateTime(Date.now() - 3 * 3_600_000)
  const mockState = (jpzt: number) =>
    vi.mocked(getBidding).mockResolvedValue({ code: 200, msg: '', data: { jpzt, jpjssj } } as never)
  mockState(3)
  const end = vi.fn()
  const { app, clock } = mountClock(end)
  clock.set(jpjssj, { count: 1, text: '' })
  await vi.advanceTimersByTimeAsync(60_000)
  expect(end).not.toHaveBeenCalled()
  vi.mocked(getBidding).mockRejectedValueOnce(new Error('offline'))
  mockState(4)
  await vi.advanceTimersByTimeAsync(20_000)
  expect(end).toHaveBeenCalledOnce()
  app.unmount()
})

test('detects an end postponed without a message, and ignores a late message about the earlier end', async () => {
  const jpjssj = formatDateTime(Date.now() + 300_000)
  vi.mocked(getBidding).mockResolvedValue({ code: 200, data: { jpzt: 3, jpjssj } } as never)
  const goesOn = vi.fn()
  const { app, clock } = mountClock(vi.fn(), goesOn)
  const firstEnd = formatDateTime(Date.now() + 2000)
  clock.set(firstEnd, { count: 0, text: '' })
  await vi.advanceTimersByTimeAsync(10_000)
  expect(goesOn).toHaveBeenCalledOnce()
  clock.hear({ jssj: firstEnd, delayNums: 0 })
  expect([clock.endsAt.value, clock.delays.value.count]).toEqual([jpjssj, 1])
  app.unmount()
})

test('requests the end time again if it passes during a slow response', async () => {
  const timeAfter = (ms: number) => formatDateTime(Date.now() + ms)
  const ends = [timeAfter(5000), timeAfter(300_000)]
  vi.mocked(getBidding).mockImplementation(
    async () =>
      ({ code: 200, data: { jpzt: 3, jpjssj: ends.length > 1 ? ends.shift() : ends[0] } }) as never,
  )
  vi.mocked(getBiddingRules).mockImplementationOnce(
    () => new Promise((answer) => setTimeout(() => answer({ code: 200 } as never), 8000)),
  )
  const { app, clock } = mountClock(vi.fn())
  clock.set(timeAfter(1000), { count: 1, text: '' })
  await vi.advanceTimersByTimeAsync(20_000)
  expect(clock.endsAt.value).toBe(ends[0])
  app.unmount()
})
