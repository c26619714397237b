import type { LonLat } from '@/utils/coordinates'
import { squareMetres } from '@/utils/outlineArea'
import { type Geometry, isInside } from './mapGeometry'

interface HasGeometry {
  geometry: Geometry
}

/** Maximum distance of a tap in px: from a line or point on a plot, and from any shape if no plot was hit. */
const [lineTolerancePx, tapTolerancePx] = [8, 22]

/** Returns the distance between the origin and a side. */
function distanceTo([ax, ay]: LonLat, [bx, by]: LonLat) {
  const [dx, dy] = [bx - ax, by - ay]
  const along = -(ax * dx + ay * dy) / (dx * dx + dy * dy || 1)
  const part = Math.min(1, Math.max(0, along))
  return Math.hypot(ax + part * dx, ay + part * dy)
}

function sidesOf({ type, coordinates }: Geometry): [LonLat, LonLat][] {
  if (type === 'Point') return [[coordinates, coordinates]]
  if (type === 'LineString')
    return coordinates.map((point, at) => [coordinates[at - 1] ?? point, point])
  return coordinates.flatMap((ring) => ring.map((point, at) => [ring.at(at - 1)!, point] as const))
}

const pointsOf = ({ type, coordinates }: Geometry): LonLat[] =>
  type === 'Point' ? [coordinates] : type === 'LineString' ? coordinates : (coordinates[0] ?? [])

/** Whether a point lies in the bounding box of a shape, extended by a margin. */
function isNear(geometry: Geometry, [x, y]: LonLat, [east, north]: LonLat) {
  let [west, south, eastern, northern] = [Infinity, Infinity, -Infinity, -Infinity]
  for (const [longitude, latitude] of pointsOf(geometry)) {
    west = Math.min(west, longitude)
    eastern = Math.max(eastern, longitude)
    south = Math.min(south, latitude)
    northern = Math.max(northern, latitude)
  }
  return x >= west - east && x <= eastern + east && y >= south - north && y <= northern + north
}

function minBy<Item>(items: Item[], measure: (item: Item) => number, limit = Infinity) {
  let best: Item | undefined
  for (const item of items) {
    const value = measure(item)
    // On a tie, the later one wins: it's drawn on top.
    if (value <= limit) [best, limit] = [item, value]
  }
  return best
}

/**
 * Returns the shape that a tap selects. The plot that contains the tap wins, even if a neighbour's border is nearer; of
 * nested plots, the smallest wins. Outside all plots, the nearest shape wins.
 */
export function findTappedShape<Shape extends HasGeometry>(
  all: Shape[],
  at: LonLat,
  /** Pixels per degree of longitude. */
  pxPerDegree: number,
  /** Shape whose label was tapped. */
  labelledShape?: Shape,
): Shape | undefined {
  const pxPerLatitude = pxPerDegree / Math.cos((at[1] * Math.PI) / 180)
  // Checks the bounding boxes first: measuring each side of thousands of plots would delay the tap.
  const shapes = all.filter(({ geometry }) =>
    isNear(geometry, at, [tapTolerancePx / pxPerDegree, tapTolerancePx / pxPerLatitude]),
  )
  const toPixels = ([x, y]: LonLat): LonLat => [
    (x - at[0]) * pxPerDegree,
    (y - at[1]) * pxPerLatitude,
  ]
  const distance = ({ geometry }: HasGeometry) =>
    sidesOf(geometry).reduce(
      (nearest, [from, to]) => Math.min(nearest, distanceTo(toPixels(from), toPixels(to))),
      Infinity,
    )
  /** Area in square metres of a plot that contains the point, else NaN. A hole isn't part of its plot. */
  const containingArea = ({ geometry: { type, coordinates } }: HasGeometry) =>
    type === 'Polygon' && coordinates.filter((ring) => isInside(at, ring)).length % 2
      ? squareMetres(coordinates[0]!)
      : NaN

  const linesAndPoints = shapes.filter(({ geometry }) => geometry.type !== 'Polygon')
  return (
    minBy(linesAndPoints, distance, lineTolerancePx) ??
    minBy(shapes, containingArea) ??
    labelledShape ??
    minBy(shapes, distance, tapTolerancePx)
  )
}
