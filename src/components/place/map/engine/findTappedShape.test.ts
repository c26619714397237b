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
const pond = { name: 'pond', geometry: square(40, 40, 10) }
const shapes = [
  pond,
  { name: 'field', geometry: square(0, 0, 100) },
  { name: 'strip', geometry: square(100, 0, 6) },
  { name: 'next', geometry: square(106, 0, 100) },
  { name: 'road', geometry: road },
]
const tapped = (x: number, y: number, named?: typeof pond) =>
  findTappedShape(shapes, toLonLat(x, y), 1000, named)?.name

test.each([
  ['a plot inside another', 45, 45, 'pond'],
  ['the plot around it', 60, 45, 'field'],
  ['a strip between two borders', 104, 3, 'strip'],
  ['a road across a plot', 50, 85, 'road'],
  ['the ground a little beside a plot', 50, -15, 'field'],
  ['the ground far from all', 50, -40, undefined],
])('finds the shape for a tap on %s', (_, x, y, name) => expect(tapped(x, y)).toBe(name))

test('a tap on a label outside its plot selects that plot, unless it hits another one', () => {
  expect([tapped(-30, 45, pond), tapped(150, 45, pond)]).toEqual(['pond', 'next'])
})
