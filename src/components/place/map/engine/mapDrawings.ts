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
  at: LonLat
  picture: string
  /** Width and height in px. The pin's tip marks the place. */
  size: [number, number]
  label?: string | null
  style?: 'plain' | 'chosen' | 'place' | 'location' | 'point' | 'paper' | 'blue' | 'red'
  /** Above the other pins. */
  raised?: boolean
  /** The user swiped to its card: the map keeps the pin in view. */
  keepInView?: boolean
  onTap?: () => void
}

export function drawPin({ at, picture, size, label, style = 'plain', raised, onTap }: Pin) {
  const [width, height] = size
  const image = Object.assign(new Image(width, height), { src: picture, alt: '' })
  const body = document.createElement('div')
  body.append(image)
  if (label) {
    const text = document.createElement('span')
    text.className = `map-label ${style}`
    // User input: inserted as text, never as HTML.
    text.textContent = label
    body.append(text)
  }
  const icon = divIcon({
    html: body,
    className: 'map-pin',
    iconSize: size,
    iconAnchor: [width / 2, height],
  })
  const pin = marker(toLatLng(at), {
    icon,
    interactive: !!onTap,
    keyboard: !!onTap,
    // The label may be hidden for lack of room.
    title: (onTap && label) || '',
    zIndexOffset: raised ? 10_000 : 0,
  })
  if (onTap) pin.on('click', onTap)
  return pin
}

/** Draws a region's border, with a white overlay on the land inside so that pins and shapes stand out. */
export const drawOutline = (ring: LonLat[]): Layer =>
  polygon(ring.map(toLatLng), {
    color: outlineEdge,
    weight: 2,
    opacity: 0.9,
    fillColor: '#fff',
    fillOpacity: 0.4,
    interactive: false,
  })

/** A plot, a line, or a dot. A plot's label shows where there is room. */
export interface Shape {
  geometry: Geometry
  style: PathOptions
  label?: string | null
  onTap?: () => void
}

export function drawShape({ geometry, style, onTap }: Shape, renderer: Renderer): Path {
  // `ShapeGroup` finds the tapped shape. This option only changes the mouse pointer.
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
