import {
  circleMarker,
  divIcon,
  type Layer,
  marker,
  type Path,
  type PathOptions,
  polygon,
  polyline,
  type Renderer,
} from 'leaflet'
import { outlineEdge } from '@/styles/drawnColours'
import type { LonLat } from '@/utils/coordinates'
import type { Geometry } from './mapGeometry'

export const toLatLng = ([longitude, latitude]: LonLat): [number, number] => [latitude, longitude]

export interface Pin {
  point: LonLat
  picture: string
  /** Width and height in px. The pin's tip marks the place. */
  size: [number, number]
  label?: string | null
  style?: 'plain' | 'chosen' | 'place' | 'location' | 'point' | 'paper' | 'blue' | 'red'
  /** Draws the pin above the others, and always shows its label. */
  raised?: boolean
  /** Moves the map if cards or buttons cover the pin. */
  keepInView?: boolean
  onTap?: () => void
}

export function drawPin({ point, picture, size, label, style = 'plain', raised, onTap }: Pin) {
  const [width, height] = size
  const image = Object.assign(new Image(width, height), { src: picture, alt: '' })
  const content = document.createElement('div')
  content.append(image)
  if (label) {
    const text = document.createElement('span')
    text.className = `map-label ${style}`
    // The label may be user input, so it is inserted as text, never as HTML.
    text.textContent = label
    content.append(text)
  }
  const icon = divIcon({
    html: content,
    className: 'map-pin',
    iconSize: size,
    iconAnchor: [width / 2, height],
  })
  const pin = marker(toLatLng(point), {
    icon,
    interactive: !!onTap,
    keyboard: !!onTap,
    // Names a pin that can be tapped, even if its label is hidden because there is no room.
    title: (onTap && label) || '',
    zIndexOffset: raised ? 10_000 : 0,
  })
  if (onTap) pin.on('click', onTap)
  return pin
}

/** Draws an outline, filled with translucent white so that pins and shapes inside stand out. */
export const drawOutline = (ring: LonLat[]): Layer =>
  polygon(ring.map(toLatLng), {
    color: outlineEdge,
    weight: 2,
    opacity: 0.9,
    fillColor: '#fff',
    fillOpacity: 0.4,
    interactive: false,
  })

/** A plot, line or point to draw. A plot's label is shown only where there is room. */
export interface Shape {
  geometry: Geometry
  style: PathOptions
  label?: string | null
  onTap?: () => void
}

export function drawShape({ geometry, style, onTap }: Shape, renderer: Renderer): Path {
  // `interactive` only changes the mouse pointer here: `ShapeGroup` finds the tapped shape.
  return drawPath(geometry, { ...style, renderer, interactive: !!onTap })
}

function drawPath({ type, coordinates }: Geometry, options: PathOptions) {
  if (type === 'Point') return circleMarker(toLatLng(coordinates), { radius: 6, ...options })
  return type === 'LineString'
    ? polyline(coordinates.map(toLatLng), options)
    : polygon(
        coordinates.map((ring) => ring.map(toLatLng)),
        options,
      )
}
