import type { LonLat } from '@/utils/coordinates'
import { getAreaInSquareMetres } from '@/utils/outlineArea'
import { allPointsOf, type Geometry, isInside } from './mapGeometry'

interface HasGeometry {
  geometry: Geometry
}

/** Maximum distance in px between a tap and a line or point, and between a tap outside all plots and any shape. */
const [lineTolerancePx, tapTolerancePx] = [8, 22]

/** Returns the distance between the origin and a line segment. */
function distanceFromOrigin([ax, ay]: LonLat, [bx, by]: LonLat) {
  const [dx, dy] = [bx - ax, by - ay]
  const along = -(ax * dx + ay * dy) / (dx * dx + dy * dy || 1)
  const part = Math.min(1, Math.max(0, along))
  return Math.hypot(ax + part * dx, ay + part * dy)
}

function sidesOf({ type, coordinates }: Geometry): [LonLat, LonLat][] {
  if (type === 'Point') return [[coordinates, coordinates]]
  if (type === 'LineString')
    return coordinates.map((point, index) => [coordinates[index - 1] ?? point, point])
  return coordinates.flatMap((ring) =>
    ring.map((point, index) => [ring.at(index - 1)!, point] as const),
  )
}

/** Whether a point lies in the bounding box of a shape, extended by a margin. */
function isNear(geometry: Geometry, [x, y]: LonLat, [marginX, marginY]: LonLat) {
  let [west, south, east, north] = [Infinity, Infinity, -Infinity, -Infinity]
  for (const [longitude, latitude] of allPointsOf(geometry)) {
    west = Math.min(west, longitude)
    east = Math.max(east, longitude)
    south = Math.min(south, latitude)
    north = Math.max(north, latitude)
  }
  return x >= west - marginX && x <= east + marginX && y >= south - marginY && y <= north + marginY
}

function minBy<Item>(items: Item[], measure: (item: Item) => number, limit = Infinity) {
  let best: Item | undefined
  for (const item of items) {
    const value = measure(item)
    // If two items are equal, the later one wins, because it is drawn on top.
    if (value <= limit) [best, limit] = [item, value]
  }
  return best
}

/**
 * Returns the shape that a tap selects: a line or point close to it; else the smallest plot that contains it, even if a
 * neighbour's border is nearer; else the plot whose label was tapped; else the nearest shape within reach.
 */
export function findTappedShape<Shape extends HasGeometry>(
  allShapes: Shape[],
  tapPoint: LonLat,
  /** Pixels per degree of longitude. */
  pxPerDegree: number,
  /** Shape whose label was tapped. */
  labelledShape?: Shape,
): Shape | undefined {
  const pxPerLatitude = pxPerDegree / Math.cos((tapPoint[1] * Math.PI) / 180)
  // Checks the bounding boxes first: measuring each side of thousands of plots would delay the tap.
  const shapes = allShapes.filter(({ geometry }) =>
    isNear(geometry, tapPoint, [tapTolerancePx / pxPerDegree, tapTolerancePx / pxPerLatitude]),
  )
  const toPixels = ([x, y]: LonLat): LonLat => [
    (x - tapPoint[0]) * pxPerDegree,
    (y - tapPoint[1]) * pxPerLatitude,
  ]
  const measureDistance = ({ geometry }: HasGeometry) =>
    sidesOf(geometry).reduce(
      (nearest, [from, to]) => Math.min(nearest, distanceFromOrigin(toPixels(from), toPixels(to))),
      Infinity,
    )
  /** Returns the area of a plot that contains the tap, else NaN. A hole isn't part of its plot. */
  const measureContainingArea = ({ geometry: { type, coordinates } }: HasGeometry) =>
    type === 'Polygon' && coordinates.filter((ring) => isInside(tapPoint, ring)).length % 2
      ? getAreaInSquareMetres(coordinates[0]!)
      : NaN

  const linesAndPoints = shapes.filter(({ geometry }) => geometry.type !== 'Polygon')
  return (
    minBy(linesAndPoints, measureDistance, lineTolerancePx) ??
    minBy(shapes, measureContainingArea) ??
    labelledShape ??
    minBy(shapes, measureDistance, tapTolerancePx)
  )
}
