import type { Sample } from './samples'
import { createOutline } from './tradesFacts'
import type { SampleVillage } from './villagesSamples'

type Position = [longitude: number, latitude: number]

/** Returns a position on a spiral around the village's centre, so that records of the same kind don't overlap. */
function getRecordPosition({ jd, wd }: SampleVillage, index: number): Position {
  const [angle, radius] = [index * 2.4, 0.0014 * Math.sqrt(index + 1)]
  return [Number(jd) + radius * Math.cos(angle), Number(wd) + 0.9 * radius * Math.sin(angle)]
}

const roundPosition = (position: Position) =>
  position.map((degrees) => Number(degrees.toFixed(6))) as Position

/** Returns the points of a winding line through a position, for a road. */
const createPathAt = ([jd, wd]: Position) =>
  [-2, -1, 0, 1, 2].map((step) =>
    roundPosition([jd + step * 0.0005, wd + Math.sin(step * 2) * 0.0003]),
  )

function createGeometryAt(position: Position, type: string, id: string) {
  if (type === 'Point') return { type, coordinates: roundPosition(position) }
  if (type === 'LineString') return { type, coordinates: createPathAt(position) }
  const [jd, wd] = position
  return { type, coordinates: [createOutline({ jd, wd, id })] }
}

/** Returns a shape for a record as GeoJSON text, in the format of shapes that officials draw in the app. */
export function createShapeJson(
  village: SampleVillage,
  { index, id }: Sample,
  type: 'Point' | 'LineString' | 'Polygon' = 'Polygon',
) {
  const geometry = createGeometryAt(getRecordPosition(village, index), type, id)
  return JSON.stringify({
    type: 'FeatureCollection',
    features: [{ type: 'Feature', geometry, properties: { cType: type } }],
  })
}
