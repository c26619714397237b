/*
 * Checks both orderings on one extent whose first corner is the north-west and second the
 * south-east, and expects longitude before latitude in each returned corner.
 */
import { expect, test } from 'vitest'
import { orderSouthEastFirst, orderSouthWestFirst } from './viewCorners'

test('returns two opposite corners of the map view, with the south-west or the south-east one first', () => {
  const [west, north, east, south] = [112, 29, 113, 28]
  const extent: Parameters<typeof orderSouthWestFirst>[0] = [
    [west, north],
    [east, south],
  ]
  expect(orderSouthWestFirst(extent)).toEqual([
    [west, south],
    [east, north],
  ])
  expect(orderSouthEastFirst(extent)).toEqual([
    [east, south],
    [west, north],
  ])
})
