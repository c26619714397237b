import { expect, test } from 'vitest'
import type { Bid } from '@/api/trading/biddingCalls'
import { addOutcomes, splitPeriod } from './biddingOutcome'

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
])('labels bids of %o as %o', (amounts, labels) => {
  const bids = amounts.map((dqjpjg) => ({ dqjpjg }) as Bid)
  expect(addOutcomes(bids).bids.map(({ dqzt }) => dqzt)).toEqual(labels)
})

test('a bidder with priority leads alone among equal bids', () => {
  const bids = [{ dqjpjg: 500 }, { dqjpjg: 500, sfyxgmrFlag: true }, { dqjpjg: 400 }] as Bid[]
  expect(addOutcomes(bids).bids.map(({ dqzt }) => dqzt)).toEqual(['出局', '领先', '出局'])
})

test.each([
  ['2025-03-01 09:00~2025-03-01 17:30:00', '2025-03-01 09:00', '2025-03-01 17:30:00'],
  [1740790800000, '2025-03-01 09:00', undefined],
  [null, '', undefined],
])('returns the start and the end of the period %s, if it has them', (period, start, end) =>
  expect(splitPeriod(period)).toEqual({ start, end }),
)
