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

/** Returns the rings of a stored outline, for a map. Short strings such as "[]" contain none. */
export function parseOutline(gemo: string | object | null | undefined): MapRegion[] {
  const text = typeof gemo === 'object' ? JSON.stringify(gemo) : (gemo ?? '')
  if (text.length <= 4) return []
  try {
    const { features } = JSON.parse(text) as Partial<Outline>
    const rings = features?.[0]?.geometry.coordinates ?? []
    return rings.map((ring, id) => ({ id, rangeList: JSON.stringify(ring) }))
  } catch {
    return []
  }
}
