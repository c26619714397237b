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

/** Returns the rings of all stored outlines. A village official may have drawn a point or a line instead. */
const readRings = (gemo: StoredShape) =>
  readMapData(gemo).flatMap((shape) => (shape.type === 'Polygon' ? shape.coordinates : []))

/** Returns the stored outlines for a map. */
export const parseOutline = (gemo: StoredShape): MapRegion[] =>
  readRings(gemo).map((ring, id) => ({ id, rangeList: JSON.stringify(ring) }))

/**
 * Returns the shape to store after the user has closed the map with these rings. Unless they have changed, the stored
 * data stays as it is: it may also contain points and lines, which the map doesn't show.
 */
export const replaceOutline = <Shape extends StoredShape>(gemo: Shape, rings: LonLat[][]) =>
  JSON.stringify(rings) === JSON.stringify(readRings(gemo)) ? gemo : toOutline(rings)
