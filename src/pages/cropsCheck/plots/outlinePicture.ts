import { readRecord } from '@/app/pageLink'
import { isGeometry } from '@/components/place/map/engine/mapGeometry'
import type { LonLat } from '@/utils/coordinates'

const width = 96
const height = 72
const margin = 4

/** Fits the outer ring of a GeoJSON polygon into a small SVG, north up. Returns undefined for any other text. */
export function createOutlinePicture(geom: string) {
  const ring = parseRing(geom)
  if (!ring) return undefined
  const latitude = (ring[0]![1] * Math.PI) / 180
  // A degree of longitude is shorter than one of latitude.
  const projectedRing = ring.map(([lon, lat]): LonLat => [lon * Math.cos(latitude), -lat])
  const [xs, ys] = [projectedRing.map(([x]) => x), projectedRing.map(([, y]) => y)]
  const [left, top] = [Math.min(...xs), Math.min(...ys)]
  const [ringWidth, ringHeight] = [Math.max(...xs) - left, Math.max(...ys) - top]
  const scale = Math.min((width - 2 * margin) / ringWidth, (height - 2 * margin) / ringHeight)
  const points = projectedRing
    .map(([x, y]) => [
      width / 2 + (x - left - ringWidth / 2) * scale,
      height / 2 + (y - top - ringHeight / 2) * scale,
    ])
    .map((point) => point.map((pixels) => pixels.toFixed(1)).join())
  return { box: `0 0 ${width} ${height}`, points: points.join(' ') }
}

function parseRing(geom: string): LonLat[] | undefined {
  const shape = readRecord(geom)
  const ring = isGeometry(shape) && shape.type === 'Polygon' ? shape.coordinates[0] : undefined
  return ring && ring.length > 2 ? ring : undefined
}
