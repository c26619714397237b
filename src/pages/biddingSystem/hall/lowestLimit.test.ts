import { expect, test } from 'vitest'
import { holdersOf, limitAfter, limitNews, noLimit } from './lowestLimit'

const reachedMessage = { limitStatus: '1', currentJpjg: 550 }
const bid = (jph: string, dqjpjg: number | string = '550.00') => ({ jph, dqjpjg })

test('invites bidders to match the limit until the bid list shows them there', () => {
  const limit = limitAfter(noLimit, reachedMessage, [])
  const newsFor = (...bids: ReturnType<typeof bid>[]) => {
    const holders = holdersOf(limit, bids)
    return ['A', 'B', undefined].map((own) => limitNews(holders, own))
  }
  expect(newsFor(bid('A'), bid('B', 560))).toEqual(['alone', 'invited', 'invited'])
  expect(newsFor(bid('B'), bid('A'), bid('A'))).toEqual(['among', 'among', 'invited'])
})

test('a message without the limit flag resumes ordinary bidding and keeps the known price', () => {
  const limit = limitAfter(limitAfter(noLimit, reachedMessage, []), {}, [])
  expect(limit).toEqual({ isReached: false, price: 550 })
  expect(limitAfter(limit, { limitStatus: 1 }, [])).toEqual({ isReached: true, price: 550 })
  expect(limitAfter(noLimit, { limitStatus: 1 }, [bid('A')]).price).toBe(550)
  expect(holdersOf(noLimit, [bid('A', 0)])).toEqual([])
})
