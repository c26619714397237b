import { expect, test } from 'vitest'
import type { Bid } from '@/api/trading/biddingCalls'
import { periodOf, withOutcome } from './biddingOutcome'

test.each([
  [
    [500, '500.00', 400],
    ['摇号', '摇号', '出局'],
  ],
  [
    [600, 500],
    ['领先', '出局'],
  ],
  [[600], ['领先']],
  [[], []],
])('bids of %o end as %o', (amounts, words) => {
  const bids = amounts.map((dqjpjg) => ({ dqjpjg }) as Bid)
  expect(withOutcome(bids).bids.map(({ dqzt }) => dqzt)).toEqual(words)
})

test('a period is cut by its places', () => {
  const text = '2025-03-01 09:00~2025-03-01 17:30:00'
  expect(periodOf(text)).toEqual({ start: '2025-03-01 09:00', end: '2025-03-01 17:30:00' })
})
