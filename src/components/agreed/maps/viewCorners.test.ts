import { expect, test } from 'vitest'
import { southEastFirst, southWestFirst } from './viewCorners'

test('converts the map view to the corner order of each container', () => {
  const [west, north, east, south] = [112, 29, 113, 28]
  const extent: Parameters<typeof southWestFirst>[0] = [
    [west, north],
    [east, south],
  ]
  expect(southWestFirst(extent)).toEqual([
    [west, south],
    [east, north],
  ])
  expect(southEastFirst(extent)).toEqual([
    [east, south],
    [west, north],
  ])
})
