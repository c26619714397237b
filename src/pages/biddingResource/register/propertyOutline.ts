import { readMapData } from '@/components/place/map/engine/mapGeometry'
import type { MapRegion } from '@/components/place/map/mapRecords'
import type { LonLat } from '@/utils/coordinates'

interface Outline {
  features: { geometry: { coordinates: LonLat[][]; type: 'Polygon' }; type: 'Feature' }[]
  type: 'FeatureCollection'
}

/** Converts drawn rings to GeoJSON, as records contain it; returns an empty string if there are none. */
export const toOutline = (rings: LonLat[][]): Outline | '' =>
  rings.length
    ? {
        features: [{ geometry: { coordinates: rings, type: 'Polygon' }, type: 'Feature' }],
        type: 'FeatureCollection',
      }
    : ''

type StoredShape = string | object | null | undefined

/** Returns the rings of a stored outline, for a map. A village official may have drawn a point or a line instead. */
export function parseOutline(gemo: StoredShape): MapRegion[] {
  const [shape] = readMapData(gemo)
  const rings = shape?.type === 'Polygon' ? shape.coordinates : []
  return rings.map((ring, id) => ({ id, rangeList: JSON.stringify(ring) }))
}

/**
 * Returns the shape to store after the user has closed the map. The map doesn't show a stored point or line, so this
 * stays unless the user has drawn an outline.
 */
export const replaceOutline = <Shape extends StoredShape>(gemo: Shape, rings: LonLat[][]) =>
  rings.length || parseOutline(gemo).length ? toOutline(rings) : gemo
