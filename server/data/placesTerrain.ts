/** Invented terrain of the whole earth, in pixels of a zoom level. It's independent of tiles, so their edges match. */
import { seededRandom } from './seededRandom'

export type Pixel = [number, number]
export const tileSize = 256

/** Smooth noise from 0 to 1 over the unit grid. */
function noise(x: number, y: number, key: string) {
  const [column, row] = [Math.floor(x), Math.floor(y)]
  const ease = (part: number) => part * part * (3 - 2 * part)
  const [right, down] = [ease(x - column), ease(y - row)]
  const randomAt = (east: number, south: number) => seededRandom(key, column + east, row + south)
  const upper = randomAt(0, 0) + (randomAt(1, 0) - randomAt(0, 0)) * right
  const lower = randomAt(0, 1) + (randomAt(1, 1) - randomAt(0, 1)) * right
  return upper + (lower - upper) * down
}

const worldSize = (zoom: number) => tileSize * 2 ** zoom

/**
 * Returns a function that adds up noise of several frequencies (`paces`: waves across the whole earth). Waves too fine
 * for the zoom level are left out.
 */
function createRelief(key: string, paces: number[], fading: number) {
  return ([x, y]: Pixel, zoom: number) => {
    const world = worldSize(zoom)
    let [sum, weight, total] = [0, 1, 0]
    for (const pace of paces) {
      if (total && world / pace < 40) break
      sum += weight * noise((x / world) * pace, (y / world) * pace, key + pace)
      total += weight
      weight *= fading
    }
    return sum / total
  }
}

/** Woods grow where this is above 0.54. */
export const woodsAt = createRelief('woods', [2600, 9100, 37000, 130000], 0.95)
/** Lakes are where this is below 0.2. */
export const lakesAt = createRelief('lakes', [2900, 13000, 52000], 0.5)

const meander = createRelief('meander', [900, 3700, 15000, 61000], 0.42)

/** Returns zero along rivers, which wind from west to east. */
export const riversAt = (pixel: Pixel, zoom: number) =>
  Math.sin(Math.PI * ((pixel[1] / worldSize(zoom)) * 900 + 2.4 * meander(pixel, zoom)))
/** Returns zero along the tributaries of these rivers. */
export const streamsAt = (pixel: Pixel, zoom: number) =>
  Math.sin(Math.PI * ((pixel[0] / worldSize(zoom)) * 5200 + 11 * meander(pixel, zoom)))

type Sample = (pixel: Pixel, zoom: number) => number
const cellsPerSide = 16
const cellSize = tileSize / cellsPerSide

/** Draws each cell of the tile's grid. Neighbouring tiles share the points on their edge, so their lines meet. */
function drawCells(
  sample: Sample,
  [left, top]: Pixel,
  zoom: number,
  level: number,
  draw: (corners: { at: Pixel; over: number }[]) => string,
) {
  const grid = Array.from({ length: cellsPerSide + 1 }, (_, row) =>
    Array.from({ length: cellsPerSide + 1 }, (_, column) => ({
      at: [column * cellSize, row * cellSize] as Pixel,
      over: sample([left + column * cellSize, top + row * cellSize], zoom) - level,
    })),
  )
  let path = ''
  for (let row = 0; row < cellsPerSide; row++) {
    for (let column = 0; column < cellsPerSide; column++) {
      const [upper, lower] = [grid[row]!, grid[row + 1]!]
      path += draw([upper[column]!, upper[column + 1]!, lower[column + 1]!, lower[column]!])
    }
  }
  return path
}

const formatPixel = (pixel: Pixel) => pixel.map((value) => value.toFixed(1)).join(' ')

const findCrossing = (from: { at: Pixel; over: number }, to: { at: Pixel; over: number }) => {
  const part = from.over / (from.over - to.over)
  return formatPixel([
    from.at[0] + (to.at[0] - from.at[0]) * part,
    from.at[1] + (to.at[1] - from.at[1]) * part,
  ])
}

/** Returns the SVG path of the area where a sample is above a level. */
export const areaAbove = (sample: Sample, corner: Pixel, zoom: number, level: number) =>
  drawCells(sample, corner, zoom, level, (corners) => {
    const points = corners.flatMap((from, side) => {
      const to = corners[(side + 1) % 4]!
      const own = from.over > 0 ? [formatPixel(from.at)] : []
      return from.over > 0 === to.over > 0 ? own : [...own, findCrossing(from, to)]
    })
    return points.length ? `M${points.join('L')}Z` : ''
  })

/** Returns the SVG path of the line along which a sample crosses a level. */
export const lineAt = (sample: Sample, corner: Pixel, zoom: number, level: number) =>
  drawCells(sample, corner, zoom, level, (corners) => {
    const points = corners.flatMap((from, side) => {
      const to = corners[(side + 1) % 4]!
      return from.over > 0 === to.over > 0 ? [] : [findCrossing(from, to)]
    })
    return points.length ? `M${points.join('L')}` : ''
  })
