/*
 * Checks which price an auction shows, the bid or the start price, which is 600 in each case so
 * that a fallback stands out. State codes come as numbers and strings, and both must match.
 */
import { expect, test } from 'vitest'
import { getCurrentPrice } from './biddingRules'

test.each([
  ['open, with a bid of 0', 3, 0, 0],
  ['open, without a bid (null)', '3', null, 600],
  ['open, without a bid (empty string)', '3', '', 600],
  ['not open yet', '31', 0, 600],
  ['closed, but not awarded yet, with rising prices', 43, 700, 700],
  ['closed, but not awarded yet, with falling prices', 43, 500, 500],
  ['awarded', '44', 700, 700],
  ['awarded, without a final price', 44, undefined, undefined],
])('returns the current price of an auction that is %s', (_, jpzt, dqjpjg, price) => {
  expect(getCurrentPrice({ jpzt, dqjpjg: dqjpjg as number, qsjpjg: 600 })).toBe(price)
})
