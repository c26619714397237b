import { muText } from '../../src/utils/outlineArea'
import { between } from './chance'
import { type Box, cut, type Position, toMap, toPlane } from './regionsLand'

/** Half the side of a field of about four mu, and the margin inside its border, in degrees. */
const half = 0.00027
const balk = 0.00004

/** Returns the boxes of adjacent fields around a place. */
export function fieldsAround(place: Position, count: number, key: string): Box[] {
  const [x, y] = toPlane(place)
  const reach = half * Math.sqrt(count)
  return cut([x - reach, y - reach, x + reach, y + reach], count, key)
}

const onMap = (point: Position) =>
  toMap(point).map((degrees) => Number(degrees.toFixed(6))) as Position

const cornersOf = ([west, south, east, north]: Box) =>
  [
    [west, south],
    [east, south],
    [east, north],
    [west, north],
  ].map(([x = 0, y = 0]) => onMap([x, y]))

/** Returns the winding outline of a pond or a terrace. */
function winding([west, south, east, north]: Box, corners: number, key: string) {
  const bays = 5 + Math.floor(between(0, 6, key))
  return Array.from({ length: corners }, (_, corner) => {
    const turn = (2 * Math.PI * corner) / corners
    const reach = (0.88 + 0.1 * Math.sin(bays * turn)) / 2
    return onMap([
      (west + east) / 2 + (east - west) * reach * Math.cos(turn),
      (south + north) / 2 + (north - south) * reach * Math.sin(turn),
    ])
  })
}

/** Shrinks a box around its centre, by a part of its sides. */
const smaller = ([west, south, east, north]: Box, part: number): Box => {
  const [wide, high] = [((east - west) * part) / 2, ((north - south) * part) / 2]
  return [west + wide, south + high, east - wide, north - high]
}

/**
 * Returns the drawing of a field by its farmer. Some follow each bend of the edge, or leave out a pond. As in stored
 * drawings, the first corner is not repeated.
 */
export function drawnField([west, south, east, north]: Box, index: number, key: string) {
  const field: Box = [west + balk, south + balk, east - balk, north - balk]
  const bends = index % 20 === 7 ? 500 : index % 6 === 3 ? 24 : 0
  const edge = bends ? winding(field, bends, key) : cornersOf(field)
  const pond = index % 15 === 4 ? [winding(smaller(field, 0.7), 16, key)] : []
  const geometry = { type: 'Polygon', coordinates: [edge, ...pond] }
  const features = [{ type: 'Feature', geometry, properties: { cType: 'Polygon' } }]
  return { type: 'FeatureCollection', features, area: muText(edge) }
}
