import { expect, test } from 'vitest'
import { moveItem } from './useDragOrder'

test.each([
  [0, 2, 'bcad'],
  [3, 0, 'dabc'],
  [1, 1, 'abcd'],
])('moves a card from index %i to index %i', (from, to, order) => {
  expect(moveItem([...'abcd'], from, to).join('')).toBe(order)
})
