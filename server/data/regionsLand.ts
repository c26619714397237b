/**
 * Positions and borders of the regions. The box of each region is cut into the boxes of its children. A smooth
 * distortion of the whole plane then makes the borders look natural, while neighbours still share them.
 */
import { randomBetween } from './seededRandom'

/** Longitude and latitude, WGS-84; also x and y on the undistorted plane. */
export type Position = [number, number]
/** West, south, east, north on the undistorted plane. */
export type Box = [number, number, number, number]

const waves = [
  { amplitude: 0.07, frequency: 3.1 },
  { amplitude: 0.008, frequency: 21 },
  { amplitude: 0.0011, frequency: 130 },
]

const distortionAt = ([x, y]: Position): Position => [
  waves.reduce(
    (sum, { amplitude, frequency }) =>
      sum + amplitude * Math.sin(frequency * y + 0.3 * frequency * x),
    0,
  ),
  waves.reduce(
    (sum, { amplitude, frequency }) =>
      sum + amplitude * Math.sin(frequency * x - 0.3 * frequency * y + 1),
    0,
  ),
]

/** Position on the map that doesn't depend on the distortion, because it's the default centre of maps. */
const anchor: Position = [112.95, 28.2]
const anchorOnPlane: Position = [0.79, 3.61]
const offset = distortionAt(anchorOnPlane).map(
  (distortion, axis) => anchor[axis]! - anchorOnPlane[axis]! - distortion,
) as Position

export function planeToLonLat([x, y]: Position): Position {
  const [east, north] = distortionAt([x, y])
  return [x + east + offset[0], y + north + offset[1]]
}

export function lonLatToPlane([longitude, latitude]: Position): Position {
  let plane: Position = [longitude - offset[0], latitude - offset[1]]
  for (let step = 0; step < 40; step++) {
    const [east, north] = distortionAt(plane)
    plane = [longitude - offset[0] - east, latitude - offset[1] - north]
  }
  return plane
}

/** Splits a box into `count` cells, row by row from the north-west. */
export function splitBox([west, south, east, north]: Box, count: number, key: string): Box[] {
  const rows = Math.max(1, Math.round(Math.sqrt((count * (north - south)) / (east - west))))
  const cells: Box[] = []
  let top = north
  for (let row = 0; row < rows; row++) {
    const columns = Math.floor((count + row) / rows)
    const bottom = row === rows - 1 ? south : top - ((north - south) * columns) / count
    let left = west
    for (let column = 0; column < columns; column++) {
      const evenBorder = west + ((east - west) * (column + 1)) / columns
      const borderShift = ((east - west) / columns) * randomBetween(-0.16, 0.16, key, row, column)
      const right = column === columns - 1 ? east : evenBorder + borderShift
      cells.push([left, bottom, right, top])
      left = right
    }
    top = bottom
  }
  return cells
}

export const centreOf = ([west, south, east, north]: Box): Position =>
  planeToLonLat([(west + east) / 2, (south + north) / 2])

const pointsPerSide = 16

/** Returns the border of a box on the map: a closed ring, counter-clockwise. */
export function ringOf([west, south, east, north]: Box): Position[] {
  const corners: Position[] = [
    [west, south],
    [east, south],
    [east, north],
    [west, north],
    [west, south],
  ]
  const ring = corners.slice(1).flatMap((to, side) => {
    const from = corners[side]!
    return Array.from({ length: pointsPerSide }, (_, step): Position => {
      const fraction = step / pointsPerSide
      return planeToLonLat([
        from[0] + (to[0] - from[0]) * fraction,
        from[1] + (to[1] - from[1]) * fraction,
      ])
    })
  })
  return [...ring, ring[0]!].map(([longitude, latitude]) => [
    Number(longitude.toFixed(6)),
    Number(latitude.toFixed(6)),
  ])
}

export const distanceToBox = ([x, y]: Position, [west, south, east, north]: Box) =>
  Math.hypot(Math.max(west - x, 0, x - east), Math.max(south - y, 0, y - north))
