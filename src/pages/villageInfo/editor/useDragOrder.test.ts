import { expect, test } from 'vitest'
import { moveItem } from './useDragOrder'

test.each([
  [0, 2, 'bcad'],
  [3, 0, 'dabc'],
  [1, 1, 'abcd'],
])('a card dragged from %i to %i lands there', (from, to, order) => {
  expect(moveItem([...'abcd'], from, to).join('')).toBe(order)
})
