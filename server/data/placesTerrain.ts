/** Fictional terrain for the whole earth. It depends on the position, not on the tile, so the edges of tiles match. */
import { seededRandom } from './seededRandom'

/** Horizontal and vertical position in pixels, on the map of the whole earth or on a tile. */
export type Pixel = [number, number]
export const tileSize = 256

/** Returns smooth noise from 0 to 1: random values at whole coordinates, interpolated between them. */
function getNoise(x: number, y: number, key: string) {
  const [column, row] = [Math.floor(x), Math.floor(y)]
  const ease = (fraction: number) => fraction * fraction * (3 - 2 * fraction)
  const [weightX, weightY] = [ease(x - column), ease(y - row)]
  const randomAt = (east: number, south: number) => seededRandom(key, column + east, row + south)
  const upper = randomAt(0, 0) + (randomAt(1, 0) - randomAt(0, 0)) * weightX
  const lower = randomAt(0, 1) + (randomAt(1, 1) - randomAt(0, 1)) * weightX
  return upper + (lower - upper) * weightY
}

const getWorldSize = (zoom: number) => tileSize * 2 ** zoom

/**
 * Returns a function that adds up noise of several frequencies (waves across the whole earth). Each has `persistence`
 * times the weight of the one before it. Waves too short for the zoom level are left out.
 */
function createFractalNoise(key: string, frequencies: number[], persistence: number) {
  return ([x, y]: Pixel, zoom: number) => {
    const worldSize = getWorldSize(zoom)
    let [sum, weight, total] = [0, 1, 0]
    for (const frequency of frequencies) {
      if (total && worldSize / frequency < 40) break
      sum +=
        weight * getNoise((x / worldSize) * frequency, (y / worldSize) * frequency, key + frequency)
      total += weight
      weight *= persistence
    }
    return sum / total
  }
}

/** Woods grow where this is above 0.54. */
export const woodNoiseAt = createFractalNoise('woods', [2600, 9100, 37000, 130000], 0.95)
/** Lakes are where this is below 0.2. */
export const lakeNoiseAt = createFractalNoise('lakes', [2900, 13000, 52000], 0.5)

const meander = createFractalNoise('meander', [900, 3700, 15000, 61000], 0.42)

/** Returns zero along rivers, which wind from west to east. */
export const riverWaveAt = (pixel: Pixel, zoom: number) =>
  Math.sin(Math.PI * ((pixel[1] / getWorldSize(zoom)) * 900 + 2.4 * meander(pixel, zoom)))
/** Returns zero along the tributaries of these rivers. */
export const streamWaveAt = (pixel: Pixel, zoom: number) =>
  Math.sin(Math.PI * ((pixel[0] / getWorldSize(zoom)) * 5200 + 11 * meander(pixel, zoom)))

type TerrainFunction = (pixel: Pixel, zoom: number) => number
const cellsPerSide = 16
const cellSize = tileSize / cellsPerSide

/**
 * Joins the paths that `draw` returns for the cells of a tile (marching squares). Neighbouring tiles share the points
 * on their edge, so their lines meet.
 */
function drawCells(
  valueAt: TerrainFunction,
  [left, top]: Pixel,
  zoom: number,
  level: number,
  draw: (corners: { point: Pixel; excess: number }[]) => string,
) {
  const grid = Array.from({ length: cellsPerSide + 1 }, (_, row) =>
    Array.from({ length: cellsPerSide + 1 }, (_, column) => ({
      point: [column * cellSize, row * cellSize] as Pixel,
      excess: valueAt([left + column * cellSize, top + row * cellSize], zoom) - level,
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

const findCrossing = (
  from: { point: Pixel; excess: number },
  to: { point: Pixel; excess: number },
) => {
  const fraction = from.excess / (from.excess - to.excess)
  return formatPixel([
    from.point[0] + (to.point[0] - from.point[0]) * fraction,
    from.point[1] + (to.point[1] - from.point[1]) * fraction,
  ])
}

/** Returns the SVG path of the area where a terrain function is above a level. */
export const areaAbove = (valueAt: TerrainFunction, corner: Pixel, zoom: number, level: number) =>
  drawCells(valueAt, corner, zoom, level, (corners) => {
    const points = corners.flatMap((from, side) => {
      const to = corners[(side + 1) % 4]!
      const innerCorner = from.excess > 0 ? [formatPixel(from.point)] : []
      return from.excess > 0 === to.excess > 0
        ? innerCorner
        : [...innerCorner, findCrossing(from, to)]
    })
    return points.length ? `M${points.join('L')}Z` : ''
  })

/** Returns the SVG path of the line along which a terrain function crosses a level. */
export const lineAt = (valueAt: TerrainFunction, corner: Pixel, zoom: number, level: number) =>
  drawCells(valueAt, corner, zoom, level, (corners) => {
    const points = corners.flatMap((from, side) => {
      const to = corners[(side + 1) % 4]!
      return from.excess > 0 === to.excess > 0 ? [] : [findCrossing(from, to)]
    })
    return points.length ? `M${points.join('L')}` : ''
  })
