import type { PathOptions } from 'leaflet'
import type { RegionFeature } from '@/api/place/regionOutline'
import type { LonLat } from '@/utils/coordinates'
import type { Pin, Shape } from '../engine/leafletLayers'
import { type Geometry, isGeometry, readMapData } from '../engine/mapGeometry'
import { defaultPinPicture, pinSize } from '../engine/pinPictures'

/** A plot, line or point that a page gives to a map. */
export interface MapDrawing<Item = unknown> {
  /** A GeoJSON FeatureCollection or its JSON text, WGS-84. */
  shape?: string | object | null
  label?: string | null
  /** Colour of a line, or fill colour of a plot that isn't chosen. */
  colour?: string
  /** Colour of a plot's border. */
  edge?: string
  chosen?: boolean
  /** Any value that identifies the drawing. Emitted when the user taps it. */
  item?: Item
}

/** Methods exposed by `FeatureMap`. */
export interface FeatureMapMethods {
  goTo: (point: LonLat, zoom?: number) => void
  showAll: () => void
}

/** Styles of plots and borders. They take precedence over `colour`, `edge` and `chosen`. */
export interface MapStyles {
  plot?: PathOptions
  border?: PathOptions
}

/**
 * Returns a function that reads the shapes of drawings. For unchanged data it returns the same objects, by which the
 * map recognises unchanged shapes.
 */
export function createShapeReader() {
  let shapeCache = new Map<string | object, Geometry[]>()
  return (drawings: MapDrawing[]) => {
    const previousCache = shapeCache
    shapeCache = new Map()
    return drawings.map(({ shape }) => {
      const mapData = shape ?? ''
      const geometries = previousCache.get(mapData) ?? readMapData(mapData)
      shapeCache.set(mapData, geometries)
      return geometries
    })
  }
}

const plotStyle = ({ colour, edge, chosen }: MapDrawing, styles: MapStyles): PathOptions => ({
  color: edge || '#FFF',
  weight: 2,
  fillColor: chosen ? '#00B42A' : colour || '#F3AC87',
  fillOpacity: 0.5,
  ...styles.plot,
})

/** Returns the shapes and pins that the map shows for a drawing. */
export function renderDrawing(
  drawing: MapDrawing,
  geometries: Geometry[],
  styles: MapStyles,
  onTap: (type: Geometry['type']) => void,
) {
  const shapes: Shape[] = []
  const pins: Pin[] = []
  for (const geometry of geometries) {
    const common = { label: drawing.label, onTap: () => onTap(geometry.type) }
    if (geometry.type === 'Point')
      pins.push({
        ...common,
        point: geometry.coordinates,
        picture: defaultPinPicture,
        size: pinSize,
        style: 'point',
      })
    else if (geometry.type === 'Polygon')
      shapes.push({ ...common, geometry, style: plotStyle(drawing, styles) })
    else
      shapes.push({
        ...common,
        geometry,
        style: { color: drawing.colour || '#E96725', weight: 5, opacity: 0.8 },
      })
  }
  return { shapes, pins }
}

/** Returns a region's border as a line; for a region in several parts, the border of the first one. */
export function drawBorder(region: RegionFeature | undefined, styles: MapStyles): Shape[] {
  const { type, coordinates = [] } = region?.geometry ?? {}
  const [border] = type === 'MultiPolygon' ? coordinates.flat() : coordinates
  const geometry = { type: 'LineString', coordinates: border }
  if (!isGeometry(geometry) || geometry.type !== 'LineString') return []
  return [{ geometry, style: { color: '#D31A20', weight: 1.5, opacity: 1, ...styles.border } }]
}
