import type { Sample } from './samples'
import { ringOf } from './tradesFacts'
import type { SampleVillage } from './villagesSamples'

type Place = [longitude: number, latitude: number]

/** Returns a record's position on a spiral around the village's own, so that no two records overlap. */
function placeIn({ jd, wd }: SampleVillage, index: number): Place {
  const [turn, reach] = [index * 2.4, 0.0014 * Math.sqrt(index + 1)]
  return [Number(jd) + reach * Math.cos(turn), Number(wd) + 0.9 * reach * Math.sin(turn)]
}

const rounded = (place: Place) => place.map((degrees) => Number(degrees.toFixed(6))) as Place

/** A road or a stream through a position. */
const pathAt = ([jd, wd]: Place) =>
  [-2, -1, 0, 1, 2].map((step) => rounded([jd + step * 0.0005, wd + Math.sin(step * 2) * 0.0003]))

function geometryAt(place: Place, type: string, id: string) {
  if (type === 'Point') return { type, coordinates: rounded(place) }
  if (type === 'LineString') return { type, coordinates: pathAt(place) }
  const [jd, wd] = place
  return { type, coordinates: [ringOf({ jd, wd, id })] }
}

/** Returns the shape that an official drew for a record, as GeoJSON text. */
export function drawnIn(
  village: SampleVillage,
  { index, id }: Sample,
  type: 'Point' | 'LineString' | 'Polygon' = 'Polygon',
) {
  const geometry = geometryAt(placeIn(village, index), type, id)
  return JSON.stringify({
    type: 'FeatureCollection',
    features: [{ type: 'Feature', geometry, properties: { cType: type } }],
  })
}
