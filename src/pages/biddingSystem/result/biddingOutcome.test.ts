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
])('labels bids of %o as %o', (amounts, words) => {
  const bids = amounts.map((dqjpjg) => ({ dqjpjg }) as Bid)
  expect(withOutcome(bids).bids.map(({ dqzt }) => dqzt)).toEqual(words)
})

test('a bidder with priority leads alone among equal bids', () => {
  const bids = [{ dqjpjg: 500 }, { dqjpjg: 500, sfyxgmrFlag: true }, { dqjpjg: 400 }] as Bid[]
  expect(withOutcome(bids).bids.map(({ dqzt }) => dqzt)).toEqual(['出局', '领先', '出局'])
})

test.each([
  ['2025-03-01 09:00~2025-03-01 17:30:00', '2025-03-01 09:00', '2025-03-01 17:30:00'],
  [1740790800000, '2025-03-01 09:00', undefined],
  [null, '', undefined],
])('splits the period %s into start and end', (period, start, end) =>
  expect(periodOf(period)).toEqual({ start, end }),
)
