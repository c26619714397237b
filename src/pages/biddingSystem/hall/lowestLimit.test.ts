import { expect, test } from 'vitest'
import { limitAfter, limitClosed, limitNews, type LowestLimit, noLimit } from './lowestLimit'

const reached = { limitStatus: '1', currentJpjg: 550 }
const at = (...numbers: string[]) => numbers.map((jph) => ({ jph, dqjpjg: '550.00' }))
const tapBid = (limit: LowestLimit) => limitNews({ ...limit, isOwn: true })

test('whoever reaches the limit is told that he is alone, again and again, until another joins', () => {
  let limit = limitAfter(noLimit, reached, [...at('A'), { jph: 'B', dqjpjg: 560 }], 'A')
  expect(limitNews(limit)).toBe('alone')
  limit = limitClosed(limit, 'A')
  expect(limitNews(limit)).toBe('alone')
  limit = limitAfter(limit, reached, at('B', 'A'), 'A')
  expect(limit.holders).toHaveLength(2)
  expect(limitNews(limit)).toBe('among')
})

test('the others are invited until they join', () => {
  let limit = limitAfter(noLimit, reached, at('A'), 'B')
  expect(limit).toMatchObject({ isReached: true, isOthers: true, isOwn: false })
  expect(tapBid(limit)).toBe('invited')
  limit = limitClosed(limit, 'B')
  expect(tapBid(limit)).toBe('invited')
  limit = limitAfter(limitClosed(limit, 'B'), reached, at('B', 'A'), 'B')
  expect(limitNews(limit)).toBe('among')
})

test('news without the mark opens ordinary bidding again', () => {
  const limit = limitAfter(limitAfter(noLimit, reached, at('A'), 'B'), {}, [], 'B')
  expect(limit).toMatchObject({ isReached: false, isOthers: true, price: 550 })
})

test.each([
  [limitAfter(noLimit, reached, at('A'), 'B'), []],
  [noLimit, at('A')],
])('news of the limit without its price keeps the price known', (before, bids) => {
  expect(limitAfter(before, { limitStatus: 1 }, bids, 'B').price).toBe(550)
})
