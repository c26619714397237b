import { readRecord } from '@/app/pageLink'
import type { LonLat } from '@/utils/coordinates'
import { roundPoint } from '../mapRecords'

/** A shape in WGS-84, longitude first. Rings may repeat their first point at the end. */
export type Geometry =
  | { type: 'Point'; coordinates: LonLat }
  | { type: 'LineString'; coordinates: LonLat[] }
  | { type: 'Polygon'; coordinates: LonLat[][] }

const coordinateDepths = { Point: 1, LineString: 2, Polygon: 3 }

/** Whether a value is an array of numbers, nested `depth` levels deep. */
const isNumberArray = (value: unknown, depth: number): boolean =>
  depth
    ? Array.isArray(value) &&
      value.length > 0 &&
      value.every((part) => isNumberArray(part, depth - 1))
    : Number.isFinite(value)

/** Whether external data is a shape that can be drawn. */
export function isGeometry(value: unknown): value is Geometry {
  const { type = '', coordinates } = (value ?? {}) as { type?: string; coordinates?: unknown }
  return (
    type in coordinateDepths &&
    isNumberArray(coordinates, coordinateDepths[type as Geometry['type']])
  )
}

/** Returns the shapes in a record's `mapData`, a GeoJSON FeatureCollection. Leaves out those that can't be drawn. */
export function readMapData(mapData: string | object | null | undefined): Geometry[] {
  const { features } = readRecord<{ features?: ({ geometry?: unknown } | null)[] }>(mapData) ?? {}
  return (Array.isArray(features) ? features : [])
    .map((feature) => feature?.geometry)
    .filter(isGeometry)
}

/** Returns the points of a shape; for a plot, only those of its first outline. */
export function pointsOf({ type, coordinates }: Geometry): LonLat[] {
  if (type === 'Point') return [coordinates]
  return type === 'LineString' ? coordinates : coordinates[0]!
}

/** Returns all points of a shape, including those of its holes and further outlines. */
export const allPointsOf = (shape: Geometry): LonLat[] =>
  shape.type === 'Polygon' ? shape.coordinates.flat() : pointsOf(shape)

/** Returns the centroid of a ring, where its label is placed; for a ring without area, the mean of its points. */
export function ringCentroid(ring: LonLat[]): LonLat {
  // Calculates relative to the first point: with absolute coordinates, rounding errors would exceed a small area.
  const [originX, originY] = ring[0]!
  let [area, x, y] = [0, 0, 0]
  for (let next = 2; next < ring.length; next++) {
    const [ax, ay] = [ring[next - 1]![0] - originX, ring[next - 1]![1] - originY]
    const [bx, by] = [ring[next]![0] - originX, ring[next]![1] - originY]
    const crossProduct = ax * by - bx * ay
    area += crossProduct
    x += (ax + bx) * crossProduct
    y += (ay + by) * crossProduct
  }
  if (area) return [originX + x / area / 3, originY + y / area / 3]
  const mean = (axis: 0 | 1) => ring.reduce((sum, point) => sum + point[axis], 0) / ring.length
  return [mean(0), mean(1)]
}

/** Returns the point halfway along a line. */
function middleOf(line: LonLat[]): LonLat {
  const sides = line.slice(1).map((to, index) => {
    const from = line[index]!
    return { from, to, length: Math.hypot(to[0] - from[0], to[1] - from[1]) }
  })
  let rest = sides.reduce((sum, { length }) => sum + length, 0) / 2
  for (const { from, to, length } of sides) {
    if (length && rest <= length) {
      const part = rest / length
      return [from[0] + part * (to[0] - from[0]), from[1] + part * (to[1] - from[1])]
    }
    rest -= length
  }
  return line[0]!
}

/** Returns the point at which a map shows a shape: for a line, a point on it. */
export function centreOf({ type, coordinates }: Geometry): LonLat {
  if (type === 'Point') return coordinates
  return type === 'LineString' ? middleOf(coordinates) : ringCentroid(coordinates[0]!)
}

/** Returns the centre of the first shape in a record's `mapData` as `jd` and `wd`. */
export function getShapeCentre(mapData: string | object | null | undefined) {
  const [shape] = readMapData(mapData)
  const [jd, wd] = shape ? roundPoint(centreOf(shape)) : []
  return { jd, wd }
}

/** Whether a point lies inside a ring: a line from it to the west crosses the ring an odd number of times. */
export function isInside([x, y]: LonLat, ring: LonLat[]): boolean {
  if (ring.length < 3) return false
  let inside = false
  ring.forEach(([x1, y1], index) => {
    const [x2, y2] = ring[(index + 1) % ring.length]!
    const spansLatitude = y1 <= y !== y2 <= y
    if (spansLatitude && x1 - ((x1 - x2) * (y1 - y)) / (y1 - y2) < x) inside = !inside
  })
  return inside
}
