import type { PathOptions } from 'leaflet'
import type { RegionFeature } from '@/api/place/regionOutline'
import type { LonLat } from '@/utils/coordinates'
import type { Pin, Shape } from '../engine/mapDrawings'
import { type Geometry, isGeometry, readMapData } from '../engine/mapGeometry'
import { pinSize, placePicture } from '../engine/pinPictures'

/** A plot, line or point that a page gives to a map. */
export interface DrawItem<Data = unknown> {
  /** JSON text of a GeoJSON FeatureCollection, WGS-84. */
  mapData?: string | null
  label?: string | null
  /** The page's own record: comes back when the user taps the drawing. */
  iData?: Data
}

/** What a map reads of the page's record. */
interface DrawLook {
  typeColor?: string
  lineColor?: string
  isChecked?: boolean
}

export interface FeatureMapMethods {
  /** Where the user wants to go. */
  goTo: (point: LonLat) => void
  showAll: () => void
  /**
   * Centres on the coordinates of a GeoJSON geometry, and stays there whatever the page gives it
   * next. An empty type lets go: the map shows everything again.
   */
  updateCenterRef: (centre?: unknown, type?: string) => void
}

export interface MapRules {
  /** Fill of a plot whose record has `isChecked`. */
  chosenFill?: string
  /** A tap turns the plot's `isChecked` round before the page hears of it. */
  tapChooses?: boolean
  /** The place keeps its pin beside drawings. */
  placeStays?: boolean
  /** At which the map shows the place. */
  zoom?: number
  plot?: PathOptions
  region?: PathOptions
}

/** How the maps differ, each by the name that its pages know. */
export const featureMaps = {
  FarmTMapByAPP: { chosenFill: '#00B42A', tapChooses: true, placeStays: true },
  SubsifyTMapByAPP: { chosenFill: '#00B42A' },
  VillageTMapByAPP: {},
  VillageAMapByAPP: {
    placeStays: true,
    zoom: 14,
    plot: { color: '#34429B', weight: 1, fillColor: 'red', fillOpacity: 0.8 },
    region: { weight: 1, dashArray: '10 10' },
  },
} satisfies Record<string, MapRules>

export type FeatureMapName = keyof typeof featureMaps

/** An item as a map holds it: the page's record is a copy, which a tap may change. */
export interface Drawing<Data> {
  geometries: Geometry[]
  label: string
  data: Data | undefined
}

/**
 * Reads what a page gives. A text that it gives again keeps its geometries: the map then draws
 * only what has changed.
 */
export function drawingReader() {
  let known = new Map<string, Geometry[]>()
  const read = <Data>({ mapData, label, iData }: DrawItem<Data>, before: typeof known) => {
    const text = mapData ?? ''
    const geometries = before.get(text) ?? readMapData(text)
    known.set(text, geometries)
    const data = iData && typeof iData === 'object' ? { ...iData } : iData
    return { geometries, label: label ?? '', data }
  }
  return <Data>(items: DrawItem<Data>[]): Drawing<Data>[] => {
    const before = known
    known = new Map()
    return items.map((item) => read(item, before))
  }
}

function plotStyle({ typeColor, lineColor, isChecked }: DrawLook, rules: MapRules): PathOptions {
  const fillColor = (isChecked && rules.chosenFill) || typeColor || '#F3AC87'
  return { color: lineColor || '#FFF', weight: 2, fillColor, fillOpacity: 0.5, ...rules.plot }
}

/** What the map draws for the drawings. */
export function draw<Data>(
  drawings: Drawing<Data>[],
  rules: MapRules,
  tapped: (drawing: Drawing<Data>, geometry: Geometry) => void,
) {
  const shapes: Shape[] = []
  const pins: Pin[] = []
  for (const drawing of drawings) {
    const look: DrawLook = drawing.data ?? {}
    for (const geometry of drawing.geometries) {
      const common = { label: drawing.label, tapped: () => tapped(drawing, geometry) }
      if (geometry.type === 'Point')
        pins.push({
          ...common,
          at: geometry.coordinates,
          picture: placePicture,
          size: pinSize,
          look: 'point',
        })
      else if (geometry.type === 'Polygon')
        shapes.push({ ...common, geometry, style: plotStyle(look, rules) })
      else
        shapes.push({
          ...common,
          geometry,
          style: { color: look.typeColor || '#E96725', weight: 5, opacity: 0.8 },
        })
    }
  }
  return { shapes, pins }
}

/** A region's border as a line; for a region in several parts, that of the first. */
export function regionLine(region: RegionFeature | undefined, rules: MapRules): Shape[] {
  const { type, coordinates = [] } = region?.geometry ?? {}
  const [border] = type === 'MultiPolygon' ? coordinates.flat() : coordinates
  const geometry = { type: 'LineString', coordinates: border }
  if (!isGeometry(geometry) || geometry.type !== 'LineString') return []
  return [{ geometry, style: { color: '#D31A20', weight: 1.5, opacity: 1, ...rules.region } }]
}
