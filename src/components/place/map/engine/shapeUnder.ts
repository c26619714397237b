import type { LonLat } from '@/utils/coordinates'
import { squareMetres } from '@/utils/outlineArea'
import { type Geometry, isInside } from './mapGeometry'

interface HasGeometry {
  geometry: Geometry
}

/** How near a finger must come, in px: to a line or a dot that lies on a plot, and to what lies alone. */
const [aimed, thumb] = [8, 22]

/** From the origin to a side. */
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

/** Whether a place lies in the box around a shape, or no further from it than the margin. */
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

function least<Item>(items: Item[], measure: (item: Item) => number, limit = Infinity) {
  let best: Item | undefined
  for (const item of items) {
    const value = measure(item)
    // Of two alike, the later one lies on top.
    if (value <= limit) [best, limit] = [item, value]
  }
  return best
}

/**
 * The shape that a tap means. A plot is hit by its ground alone, so that a narrow one is not lost to its
 * neighbour's border; the smaller of two goes before the one around it. Beside all, the nearest is meant.
 */
export function shapeUnder<Shape extends HasGeometry>(
  all: Shape[],
  at: LonLat,
  /** Of longitude. */
  pxPerDegree: number,
  /** The shape whose name was tapped. */
  named?: Shape,
): Shape | undefined {
  const northward = pxPerDegree / Math.cos((at[1] * Math.PI) / 180)
  // Among thousands of plots, measuring each side would make the tap wait.
  const shapes = all.filter(({ geometry }) =>
    isNear(geometry, at, [thumb / pxPerDegree, thumb / northward]),
  )
  const inPx = ([x, y]: LonLat): LonLat => [(x - at[0]) * pxPerDegree, (y - at[1]) * northward]
  const distance = ({ geometry }: HasGeometry) =>
    sidesOf(geometry).reduce(
      (nearest, [from, to]) => Math.min(nearest, distanceTo(inPx(from), inPx(to))),
      Infinity,
    )
  /** Square metres of a plot around the place; a hole in it is no part of it. */
  const ground = ({ geometry: { type, coordinates } }: HasGeometry) =>
    type === 'Polygon' && coordinates.filter((ring) => isInside(at, ring)).length % 2
      ? squareMetres(coordinates[0]!)
      : NaN

  const thin = shapes.filter(({ geometry }) => geometry.type !== 'Polygon')
  return (
    least(thin, distance, aimed) ?? least(shapes, ground) ?? named ?? least(shapes, distance, thumb)
  )
}
