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
  /** Width and height in px; a pin's tip stands on its place. */
  size: [number, number]
  label?: string | null
  look?: 'plain' | 'chosen' | 'place' | 'location' | 'point' | 'paper' | 'blue' | 'red'
  /** Above the other pins. */
  raised?: boolean
  /** The user moved on to its card: the map keeps it in sight. */
  chosen?: boolean
  tapped?: () => void
}

export function drawPin({ at, picture, size, label, look = 'plain', raised, tapped }: Pin) {
  const [width, height] = size
  const image = Object.assign(new Image(width, height), { src: picture, alt: '' })
  const body = document.createElement('div')
  body.append(image)
  if (label) {
    const text = document.createElement('span')
    text.className = `map-label ${look}`
    // People typed it: text, never HTML.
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
    interactive: !!tapped,
    keyboard: !!tapped,
    // Its label may be hidden for want of room.
    title: (tapped && label) || '',
    zIndexOffset: raised ? 10_000 : 0,
  })
  if (tapped) pin.on('click', tapped)
  return pin
}

/** A region's border: white over the land, so that what lies inside stands out. */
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
  tapped?: () => void
}

export function drawShape({ geometry, style, tapped }: Shape, renderer: Renderer): Path {
  // Its group finds out which one a tap means; here it is about the mouse pointer alone.
  return drawPath(geometry, { ...style, renderer, interactive: !!tapped })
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
