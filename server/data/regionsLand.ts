/**
 * Positions and borders of the regions. The box of each region is cut into the boxes of its children. A smooth
 * distortion of the whole plane then makes the borders look natural, while neighbours still share them exactly.
 */
import { randomBetween } from './seededRandom'

/** Longitude and latitude, WGS-84. */
export type Position = [number, number]
/** West, south, east, north on the undistorted plane. */
export type Box = [number, number, number, number]

const waves = [
  { reach: 0.07, pace: 3.1 },
  { reach: 0.008, pace: 21 },
  { reach: 0.0011, pace: 130 },
]

const distortionAt = ([x, y]: Position): Position => [
  waves.reduce((sum, { reach, pace }) => sum + reach * Math.sin(pace * y + 0.3 * pace * x), 0),
  waves.reduce((sum, { reach, pace }) => sum + reach * Math.sin(pace * x - 0.3 * pace * y + 1), 0),
]

/** Centre of the first city. Fixed, because it's the default centre of maps. */
const anchor: Position = [112.95, 28.2]
const anchorOnPlane: Position = [0.79, 3.61]
const shift = distortionAt(anchorOnPlane).map(
  (bend, axis) => anchor[axis]! - anchorOnPlane[axis]! - bend,
) as Position

export function toMap([x, y]: Position): Position {
  const [east, north] = distortionAt([x, y])
  return [x + east + shift[0], y + north + shift[1]]
}

export function toPlane([longitude, latitude]: Position): Position {
  let plane: Position = [longitude - shift[0], latitude - shift[1]]
  for (let step = 0; step < 40; step++) {
    const [east, north] = distortionAt(plane)
    plane = [longitude - shift[0] - east, latitude - shift[1] - north]
  }
  return plane
}

/** Splits a box into rows, and these into cells, from the north-west. */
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
  toMap([(west + east) / 2, (south + north) / 2])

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
      const part = step / pointsPerSide
      return toMap([from[0] + (to[0] - from[0]) * part, from[1] + (to[1] - from[1]) * part])
    })
  })
  return [...ring, ring[0]!].map(([longitude, latitude]) => [
    Number(longitude.toFixed(6)),
    Number(latitude.toFixed(6)),
  ])
}

export const distanceToBox = ([x, y]: Position, [west, south, east, north]: Box) =>
  Math.hypot(Math.max(west - x, 0, x - east), Math.max(south - y, 0, y - north))
