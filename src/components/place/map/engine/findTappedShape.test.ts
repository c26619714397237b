import { expect, test } from 'vitest'
import type { LonLat } from '@/utils/coordinates'
import { findTappedShape } from './findTappedShape'
import type { Geometry } from './mapGeometry'

/** Converts px to coordinates: 1000 px are one degree. */
const toLonLat = (x: number, y: number): LonLat => [x / 1000, y / 1000]
const square = (x: number, y: number, side: number): Geometry => ({
  type: 'Polygon',
  coordinates: [
    [toLonLat(x, y), toLonLat(x + side, y), toLonLat(x + side, y + side), toLonLat(x, y + side)],
  ],
})
const road: Geometry = { type: 'LineString', coordinates: [toLonLat(0, 90), toLonLat(300, 90)] }
const twoPlots: Geometry = {
  type: 'Polygon',
  coordinates: [square(0, 300, 20), square(200, 300, 20)].flatMap(
    ({ coordinates }) => coordinates as LonLat[][],
  ),
}
const pond = { name: 'pond', geometry: square(40, 40, 10) }
const shapes = [
  pond,
  { name: 'field', geometry: square(0, 0, 100) },
  { name: 'strip', geometry: square(100, 0, 6) },
  { name: 'next', geometry: square(106, 0, 100) },
  { name: 'road', geometry: road },
  { name: 'two plots', geometry: twoPlots },
]
const findNameAt = (x: number, y: number, labelledShape?: typeof pond) =>
  findTappedShape(shapes, toLonLat(x, y), 1000, labelledShape)?.name

test.each([
  ['a plot inside another', 45, 45, 'pond'],
  ['a plot around a smaller one', 60, 45, 'field'],
  ['a narrow strip between two plots', 104, 3, 'strip'],
  ['a road across a plot', 50, 85, 'road'],
  ['the ground just outside a plot', 50, -15, 'field'],
  ['the second outline of a record', 210, 310, 'two plots'],
  ['the ground far from all shapes', 50, -40, undefined],
])(
  'returns the shape that a tap selects, or undefined: %s (x %i, y %i) gives %s',
  (_, x, y, name) => expect(findNameAt(x, y)).toBe(name),
)

test('a tap on a label that extends beyond its plot selects this plot, unless the tap is inside another one', () => {
  expect([findNameAt(-30, 45, pond), findNameAt(150, 45, pond)]).toEqual(['pond', 'next'])
})
