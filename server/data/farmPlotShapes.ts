import { getAreaInMu } from '../../src/utils/outlineArea'
import { type Box, lonLatToPlane, planeToLonLat, type Position, splitBox } from './regionsLand'
import { randomBetween } from './seededRandom'

/** Half the side of a field of about three mu, and the margin inside its border, in degrees. */
const halfSide = 0.00027
const fieldMargin = 0.00004

/** Returns the boxes of adjacent fields around a place. */
export function fieldsAround(place: Position, count: number, key: string): Box[] {
  const [x, y] = lonLatToPlane(place)
  const halfWidth = halfSide * Math.sqrt(count)
  return splitBox([x - halfWidth, y - halfWidth, x + halfWidth, y + halfWidth], count, key)
}

const toMapPosition = (point: Position) =>
  planeToLonLat(point).map((degrees) => Number(degrees.toFixed(6))) as Position

const cornersOf = ([west, south, east, north]: Box) =>
  [
    [west, south],
    [east, south],
    [east, north],
    [west, north],
  ].map(([x = 0, y = 0]) => toMapPosition([x, y]))

/** Returns the winding outline of a pond or a terrace. */
function createWindingOutline([west, south, east, north]: Box, corners: number, key: string) {
  const bayCount = 5 + Math.floor(randomBetween(0, 6, key))
  return Array.from({ length: corners }, (_, corner) => {
    const angle = (2 * Math.PI * corner) / corners
    const radius = (0.88 + 0.1 * Math.sin(bayCount * angle)) / 2
    return toMapPosition([
      (west + east) / 2 + (east - west) * radius * Math.cos(angle),
      (south + north) / 2 + (north - south) * radius * Math.sin(angle),
    ])
  })
}

/** Shrinks a box by a fraction, around its centre. */
const shrinkBox = ([west, south, east, north]: Box, fraction: number): Box => {
  const [marginX, marginY] = [((east - west) * fraction) / 2, ((north - south) * fraction) / 2]
  return [west + marginX, south + marginY, east - marginX, north - marginY]
}

/**
 * Returns the drawing of a field, as a farmer would draw it. Some drawings follow each bend or leave out a pond. As in
 * stored drawings, the outline doesn't end with its first vertex.
 */
export function createFieldDrawing([west, south, east, north]: Box, index: number, key: string) {
  const field: Box = [
    west + fieldMargin,
    south + fieldMargin,
    east - fieldMargin,
    north - fieldMargin,
  ]
  const cornerCount = index % 20 === 7 ? 500 : index % 6 === 3 ? 24 : 0
  const edge = cornerCount ? createWindingOutline(field, cornerCount, key) : cornersOf(field)
  const pond = index % 15 === 4 ? [createWindingOutline(shrinkBox(field, 0.7), 16, key)] : []
  const geometry = { type: 'Polygon', coordinates: [edge, ...pond] }
  const features = [{ type: 'Feature', geometry, properties: { cType: 'Polygon' } }]
  return { type: 'FeatureCollection', features, area: getAreaInMu(edge) }
}
