import { expect, test } from 'vitest'
import type { LonLat } from '@/utils/coordinates'
import { centreOf, isInside, readMapData, ringCentroid } from './mapGeometry'

const square: LonLat[] = [
  [0, 0],
  [2, 0],
  [2, 2],
  [0, 2],
]

test('returns the centroid of a ring in either direction, closed or open', () => {
  expect(ringCentroid(square)).toEqual([1, 1])
  expect(ringCentroid([...square.toReversed(), square[3]!])).toEqual([1, 1])
  const [x, y] = ringCentroid(square.map(([x, y]) => [112.95 + x / 1e5, 28.2 + y / 1e5]))
  expect(x).toBeCloseTo(112.95001, 9)
  expect(y).toBeCloseTo(28.20001, 9)
  expect(
    ringCentroid([
      [0, 0],
      [1, 1],
      [2, 2],
    ]),
  ).toEqual([1, 1])
})

test('the centre of a winding line lies halfway along it, not in the area that it surrounds', () =>
  expect(centreOf({ type: 'LineString', coordinates: square })).toEqual([2, 1]))

test.each<[string, LonLat, boolean]>([
  ['inside', [1, 1], true],
  ['to the right', [3, 1], false],
  ['above', [1, 3], false],
  ['on the lower side', [1, 0], true],
  ['on the upper side', [1, 2], false],
])('detects whether a point is inside a square: %s', (_, point, inside) =>
  expect(isInside(point, square)).toBe(inside),
)

test('a ring with only two points contains no point', () =>
  expect(isInside([1, 0], square.slice(0, 2))).toBe(false))

test('reads the shapes of stored map data and skips those that can’t be drawn', () => {
  const point = { type: 'Point', coordinates: [112, 28] }
  const features = [
    { geometry: point },
    { geometry: { type: 'MultiPolygon', coordinates: [[square]] } },
    { geometry: { type: 'Polygon', coordinates: [] } },
    { geometry: null },
    null,
  ]
  expect(readMapData(JSON.stringify({ features }))).toEqual([point])
  for (const text of ['', 'null', '{}', '{"features":1}', '['])
    expect(readMapData(text)).toEqual([])
})
