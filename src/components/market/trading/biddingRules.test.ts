import { expect, test } from 'vitest'
import { currentPrice } from './biddingRules'

test.each([
  ['a running bidding at nothing', 3, 0, 0],
  ['one without a bid, as the server may say it', '3', null, 600],
  ['or say it so', '3', '', 600],
  ['one before its time', '31', 0, 600],
  ['one that waits for its award', 43, 700, 600],
  ['an award', '44', 700, 700],
  ['an award that nobody told', 44, undefined, undefined],
])('%s', (_, jpzt, dqjpjg, price) => {
  expect(currentPrice({ jpzt, dqjpjg: dqjpjg as number, qsjpjg: 600 })).toBe(price)
})
