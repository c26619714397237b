import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope, shallowRef } from 'vue'
import type { Bid } from '@/api/trading/biddingCalls'
import type { HallMode } from './bidAmounts'
import { loadAllBids } from './hallBids'
import type { HallFacts } from './hallFacts'
import { useHallBids } from './useHallBids'

vi.mock('./hallBids', async (original) => ({ ...(await original<object>()), loadAllBids: vi.fn() }))

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const createBid = (jph: string, dqjpjg: number) => ({ id: jph + dqjpjg, jph, dqjpjg }) as Bid
const mockBids = (rows: Bid[], ms = 0) =>
  vi.mocked(loadAllBids).mockImplementation(async () => {
    const reply = { code: 200, rows: [...rows] }
    await new Promise((resolve) => setTimeout(resolve, ms))
    return reply
  })

function openHall(mode: HallMode = 'up') {
  const scope = effectScope()
  const facts = shallowRef({ mode, basePrice: 100, step: 10 } as HallFacts)
  return { scope, ...scope.run(() => useHallBids('7', facts))! }
}

test('if bids arrive faster than responses, the list loads with few requests and never shows an earlier price', async () => {
  const rows = [createBid('A', 100)]
  mockBids(rows, 3000)
  const { rows: listedBids, currentPrice, handleMessage, loadThrottled, scope } = openHall()
  for (let price = 110; price <= 600; price += 10) {
    rows.unshift(createBid('B', price))
    // One message is lost: only the list has this bid.
    if (price !== 200) {
      handleMessage({ jph: 'B', jpsj: '', currentJpjg: price })
      void loadThrottled()
      expect(currentPrice.value).toBe(price)
    }
    await vi.advanceTimersByTimeAsync(200)
  }
  expect(listedBids.value.map(({ dqjpjg }) => dqjpjg)).toEqual(rows.map(({ dqjpjg }) => dqjpjg))
  // Cancels the pending list reload for the last bids.
  scope.stop()
  await vi.advanceTimersByTimeAsync(20_000)
  expect(loadAllBids).toHaveBeenCalledTimes(2)
})

test.each<[HallMode, string, number[]]>([
  ['up', '120', [120, 110, 100]],
  ['down', '80', [80, 90, 100]],
])(
  '%s mode: handles price messages that are late, repeated or lack the bidder',
  async (mode, best, prices) => {
    mockBids([createBid('A', 100)])
    const { rows, currentPrice, entry, handleMessage, load } = openHall(mode)
    void load()
    await vi.advanceTimersByTimeAsync(0)
    const [, latePrice] = prices
    handleMessage({ currentJpjg: best })
    expect([currentPrice.value, rows.value.length]).toEqual([Number(best), 1])
    handleMessage({ jph: 'C', currentJpjg: best })
    entry.change(() => '50')
    handleMessage({ jph: 'B', currentJpjg: latePrice })
    handleMessage({ jph: 'C', currentJpjg: best })
    handleMessage({ jph: 'D' })
    expect([currentPrice.value, entry.text.value]).toEqual([Number(best), '50'])
    expect(rows.value.map(({ dqjpjg }) => Number(dqjpjg))).toEqual(prices)
  },
)
