import type { LonLat } from '@/utils/coordinates'
import { getAreaInMu } from '@/utils/outlineArea'
import { type Geometry, isGeometry } from '../engine/mapGeometry'

/** A shape as records store it: a GeoJSON FeatureCollection with one feature. */
export interface MapData {
  type: 'FeatureCollection'
  features: { type: 'Feature'; geometry: Geometry; properties: { cType: Geometry['type'] } }[]
}

/** Removes the last point if it repeats the first one: the editor would show it as a second vertex. */
function openRing(ring: LonLat[]) {
  const isClosed = ring.length > 3 && String(ring[0]) === String(ring.at(-1))
  return isClosed ? ring.slice(0, -1) : ring
}

/** Returns the first shape in a stored feature collection, ready to edit; undefined if there is none. */
export function readShape(stored: { features?: { geometry?: unknown }[] } | null) {
  const geometry = stored?.features?.[0]?.geometry
  if (!isGeometry(geometry)) return undefined
  return geometry.type === 'Polygon'
    ? { ...geometry, coordinates: geometry.coordinates.map(openRing) }
    : geometry
}

/** Converts a shape to the format of village records. */
export const toMapData = (geometry: Geometry): MapData => ({
  type: 'FeatureCollection',
  features: [{ type: 'Feature', geometry, properties: { cType: geometry.type } }],
})

/** Converts a shape to the format of farm plots, with its area in mu. Holes aren't subtracted. */
export const toPlotData = (geometry: Geometry): MapData & { area: string } => ({
  ...toMapData(geometry),
  area: getAreaInMu(geometry.type === 'Polygon' ? geometry.coordinates[0]! : []),
})
