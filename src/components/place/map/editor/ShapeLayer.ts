// The drawing tools (Geoman) look for the global Leaflet when they load.
import 'leaflet'
import '@geoman-io/leaflet-geoman-free'
import '@geoman-io/leaflet-geoman-free/dist/leaflet-geoman.css'
import './shapeHandles.css'
import {
  circleMarker,
  DomUtil,
  GeoJSON,
  icon,
  type LatLng,
  latLngBounds,
  type Layer,
  layerGroup,
  type Map as LeafletMap,
  marker,
  polygon,
  polyline,
} from 'leaflet'
import type { LonLat } from '@/utils/coordinates'
import { CollisionGrid } from '../engine/labelRoom'
import { toLatLng } from '../engine/mapDrawings'
import { type Geometry, pointsOf } from '../engine/mapGeometry'
import { defaultPinPicture, pinSize } from '../engine/pinPictures'

// Geoman adds itself only to the global Leaflet.
const { PM } = (window as unknown as { L: typeof import('leaflet') }).L
// Otherwise Geoman would attach itself to every layer of every map that opens from now on.
PM.setOptIn(true)

const shapeStyle = { color: '#E96725', fillColor: '#F3AC87', fillOpacity: 0.4, pmIgnore: false }
const closingLineStyle = { color: '#F3AC87', dashArray: '6 8', interactive: false }

/** Rounds to six decimals, which is about 10 cm. */
const toLonLat = (point: LatLng) => GeoJSON.latLngToCoords(point.wrap()) as LonLat

/** Minimum distance in px between vertices that a thumb can drag separately. */
const minCornerGapPx = 26

/** Parts of the shape that the user can drag. */
type Handles = 'corners' | 'whole' | 'none'

interface Listeners {
  onTap: (point: LonLat) => void
  onChange: (shape: Geometry) => void
  /** A drag was undone because the border would have crossed itself. */
  onRefuse: () => void
}

/** The edited shape on the map. This module includes the drawing tools, so import it only when an editor opens. */
export class ShapeLayer {
  private readonly path = layerGroup()
  private readonly shape = layerGroup()
  private shown: { geometry?: Geometry; handles?: Handles } = {}

  constructor(
    private readonly map: LeafletMap,
    private readonly listeners: Listeners,
  ) {
    map.options.pmIgnore = false
    PM.reInitLayer(map as unknown as Layer)
    map.on('click', ({ latlng }) => listeners.onTap(toLonLat(latlng)))
    map.on('zoomend', () => this.thinCorners())
    this.shape.addTo(map)
    this.path.addTo(map)
  }

  /** Shows the points tapped so far and, for an area, the side that will close it. */
  showPath(points: LonLat[], isArea: boolean) {
    const corners = points.map(toLatLng)
    this.path.clearLayers()
    if (isArea) {
      this.path.addLayer(polygon(corners, { ...shapeStyle, stroke: false, interactive: false }))
      if (corners.length > 2)
        this.path.addLayer(polyline([corners.at(-1)!, corners[0]!], closingLineStyle))
    }
    this.path.addLayer(polyline(corners, { ...shapeStyle, interactive: false }))
    for (const corner of corners)
      this.path.addLayer(
        circleMarker(corner, { ...shapeStyle, radius: 7, fillColor: '#fff', fillOpacity: 1 }),
      )
  }

  showShape(geometry: Geometry | undefined, handles: Handles) {
    // After a drag, the layer already shows the new geometry.
    if (geometry === this.shown.geometry && handles === this.shown.handles) return
    this.shown = { geometry, handles }
    this.shape.clearLayers()
    if (geometry?.type === 'Point') this.showPoint(geometry.coordinates)
    else if (geometry) this.showLines(geometry, handles)
  }

  /** Moves the map so that no control covers the shape. */
  fit(geometry: Geometry) {
    if (geometry.type === 'Point') {
      this.map.setView(toLatLng(geometry.coordinates), 18, { animate: false })
      return
    }
    const bounds = latLngBounds(pointsOf(geometry).map(toLatLng))
    this.map.fitBounds(bounds, {
      paddingTopLeft: [40, 130],
      paddingBottomRight: [64, 40],
      animate: false,
    })
  }

  private showPoint(at: LonLat) {
    const [width, height] = pinSize
    const point = marker(toLatLng(at), {
      icon: icon({
        iconUrl: defaultPinPicture,
        iconSize: pinSize,
        iconAnchor: [width / 2, height],
      }),
      draggable: true,
    })
    point.on('dragend', () => {
      this.tell({ type: 'Point', coordinates: toLonLat(point.getLatLng()) })
    })
    this.shape.addLayer(point)
  }

  private showLines(geometry: Exclude<Geometry, { type: 'Point' }>, handles: Handles) {
    const isArea = geometry.type === 'Polygon'
    const options = { ...shapeStyle, interactive: handles === 'whole' }
    const layer = isArea
      ? polygon(
          geometry.coordinates.map((ring) => ring.map(toLatLng)),
          options,
        )
      : polyline(geometry.coordinates.map(toLatLng), {
          ...options,
          // While draggable, the line is as wide as a thumb, and translucent to keep the map below visible.
          ...(handles === 'whole' ? { weight: 32, opacity: 0.5 } : { weight: 5 }),
        })
    const reportChange = () => {
      if (isArea) {
        const rings = layer.getLatLngs() as LatLng[][]
        this.tell({ type: 'Polygon', coordinates: rings.map((ring) => ring.map(toLonLat)) })
      } else {
        const points = layer.getLatLngs() as LatLng[]
        this.tell({ type: 'LineString', coordinates: points.map(toLonLat) })
      }
    }
    this.shape.addLayer(layer)
    if (handles === 'whole') layer.pm.enableLayerDrag()
    if (handles === 'corners')
      layer.pm.enable({
        allowSelfIntersection: !isArea,
        snappable: false,
        // Many drags start with a long press, which would otherwise delete the vertex.
        preventMarkerRemoval: true,
      })
    this.thinCorners()
    layer.on('pm:dragend', reportChange)
    layer.on('pm:markerdragend', ({ intersectionReset }) => {
      this.thinCorners()
      if (intersectionReset) this.listeners.onRefuse()
      else reportChange()
    })
  }

  /** Hides vertices too close to another one for a thumb. Zooming in shows them again. */
  private thinCorners() {
    const cornerGrid = new CollisionGrid()
    const findMarkers = (name: string) =>
      this.map.getContainer().querySelectorAll<HTMLElement>(`.marker-icon${name}`)
    const corners = findMarkers(':not(.marker-icon-middle)')
    for (const corner of [...corners, ...findMarkers('.marker-icon-middle')]) {
      const { x, y } = DomUtil.getPosition(corner)
      const isFree = cornerGrid.take({ x, y, width: minCornerGapPx, height: minCornerGapPx })
      corner.style.display = isFree ? '' : 'none'
    }
  }

  private tell(geometry: Geometry) {
    this.shown.geometry = geometry
    this.listeners.onChange(geometry)
  }
}
