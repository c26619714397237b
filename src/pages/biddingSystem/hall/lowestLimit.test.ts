import { expect, test } from 'vitest'
import { getLimitBidders, getLimitMessageType, unreachedLimit, updateLimit } from './lowestLimit'

const reachedMessage = { limitStatus: '1', currentJpjg: 550 }
const bid = (jph: string, dqjpjg: number | string = '550.00') => ({ jph, dqjpjg })

test('invites a bidder to match the lowest price until the list contains their bid at that price', () => {
  const limit = updateLimit(unreachedLimit, reachedMessage, [])
  const getMessageTypes = (...bids: ReturnType<typeof bid>[]) => {
    const limitBidders = getLimitBidders(limit, bids)
    return ['A', 'B', undefined].map((ownNumber) => getLimitMessageType(limitBidders, ownNumber))
  }
  expect(getMessageTypes(bid('A'), bid('B', 560))).toEqual(['alone', 'invited', 'invited'])
  expect(getMessageTypes(bid('B'), bid('A'), bid('A'))).toEqual(['among', 'among', 'invited'])
})

test('a message without the limit flag resumes ordinary bidding and keeps the known price', () => {
  const limit = updateLimit(updateLimit(unreachedLimit, reachedMessage, []), {}, [])
  expect(limit).toEqual({ isReached: false, price: 550 })
  expect(updateLimit(limit, { limitStatus: 1 }, [])).toEqual({ isReached: true, price: 550 })
  expect(updateLimit(unreachedLimit, { limitStatus: 1 }, [bid('A')]).price).toBe(550)
  expect(getLimitBidders(unreachedLimit, [bid('A', 0)])).toEqual([])
})
