import type { LonLat } from '@/utils/coordinates'
import { muText } from '@/utils/outlineArea'
import { type Geometry, isGeometry } from '../engine/mapGeometry'

/** What the editor gives back and takes in: latitude first, as its pages have it. */
export interface Position {
  lat: number
  lng: number
}
/** A point is one position, a line a list of them, a polygon a list of such rings. */
export type DrawnLayer = Position | Position[] | Position[][]

/** A shape to edit: the type and coordinates of a GeoJSON geometry, each pair turned round. */
export interface DrawnShape {
  type?: string
  mapData?: unknown
}

/** A drawing as records store it. */
export interface MapData {
  type: 'FeatureCollection'
  features: { type: 'Feature'; geometry: Geometry; properties: { cType: Geometry['type'] } }[]
}

const turned = (value: unknown): unknown => {
  if (!Array.isArray(value)) return value
  return Array.isArray(value[0]) ? value.map(turned) : [value[1], value[0]]
}

/** The stored shape as the editor takes it; an empty record when there is none to edit. */
export function shapeToEdit(stored: { features?: { geometry?: unknown }[] } | null): DrawnShape {
  const geometry = stored?.features?.[0]?.geometry
  return isGeometry(geometry) ? { type: geometry.type, mapData: turned(geometry.coordinates) } : {}
}

/** A ring that repeats its first point at its end would get two corners there. */
function opened(ring: LonLat[]) {
  const isClosed = ring.length > 3 && String(ring[0]) === String(ring.at(-1))
  return isClosed ? ring.slice(0, -1) : ring
}

export function geometryOf({ type, mapData }: DrawnShape = {}): Geometry | undefined {
  const geometry = { type, coordinates: turned(mapData) }
  if (!isGeometry(geometry)) return undefined
  return geometry.type === 'Polygon'
    ? { ...geometry, coordinates: geometry.coordinates.map(opened) }
    : geometry
}

const position = ([lng, lat]: LonLat): Position => ({ lat, lng })

export function layerOf({ type, coordinates }: Geometry): DrawnLayer {
  if (type === 'Point') return position(coordinates)
  return type === 'LineString'
    ? coordinates.map(position)
    : coordinates.map((ring) => ring.map(position))
}

const lonLat = ({ lat, lng }: Position): LonLat => [lng, lat]

function geometryOfLayer(layer: DrawnLayer): Geometry {
  if (!Array.isArray(layer)) return { type: 'Point', coordinates: lonLat(layer) }
  return Array.isArray(layer[0])
    ? { type: 'Polygon', coordinates: (layer as Position[][]).map((ring) => ring.map(lonLat)) }
    : { type: 'LineString', coordinates: (layer as Position[]).map(lonLat) }
}

/** What the editor submitted, as village records store it. */
export function mapDataOf([layer]: DrawnLayer[]): MapData {
  const geometry = geometryOfLayer(layer!)
  return {
    type: 'FeatureCollection',
    features: [{ type: 'Feature', geometry, properties: { cType: geometry.type } }],
  }
}

/** ... and as farm plots do: with the area in mu, which holes do not lessen. */
export function plotDataOf(layers: DrawnLayer[]): MapData & { area: string } {
  const mapData = mapDataOf(layers)
  const { type, coordinates } = mapData.features[0]!.geometry
  return { ...mapData, area: muText(type === 'Polygon' ? coordinates[0]! : []) }
}
