import type { Sample } from './samples'
import { createOutline } from './tradesFacts'
import type { SampleVillage } from './villagesSamples'

type Position = [longitude: number, latitude: number]

/** Returns a record's position on a spiral around the village's own, so that no two records overlap. */
function getRecordPosition({ jd, wd }: SampleVillage, index: number): Position {
  const [angle, radius] = [index * 2.4, 0.0014 * Math.sqrt(index + 1)]
  return [Number(jd) + radius * Math.cos(angle), Number(wd) + 0.9 * radius * Math.sin(angle)]
}

const roundPosition = (place: Position) =>
  place.map((degrees) => Number(degrees.toFixed(6))) as Position

/** A road or a stream through a position. */
const pathAt = ([jd, wd]: Position) =>
  [-2, -1, 0, 1, 2].map((step) =>
    roundPosition([jd + step * 0.0005, wd + Math.sin(step * 2) * 0.0003]),
  )

function geometryAt(place: Position, type: string, id: string) {
  if (type === 'Point') return { type, coordinates: roundPosition(place) }
  if (type === 'LineString') return { type, coordinates: pathAt(place) }
  const [jd, wd] = place
  return { type, coordinates: [createOutline({ jd, wd, id })] }
}

/** Returns the shape that an official drew for a record, as GeoJSON text. */
export function createShapeJson(
  village: SampleVillage,
  { index, id }: Sample,
  type: 'Point' | 'LineString' | 'Polygon' = 'Polygon',
) {
  const geometry = geometryAt(getRecordPosition(village, index), type, id)
  return JSON.stringify({
    type: 'FeatureCollection',
    features: [{ type: 'Feature', geometry, properties: { cType: type } }],
  })
}
