// Sets the global `L`, which the drawing library Geoman needs when it loads.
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
import { CollisionGrid } from '../engine/CollisionGrid'
import { toLatLng } from '../engine/leafletLayers'
import { allPointsOf, type Geometry } from '../engine/mapGeometry'
import { defaultPinPicture, pinSize } from '../engine/pinPictures'

// Geoman adds its `PM` only to the global `L`, not to the module.
const { PM } = (window as unknown as { L: typeof import('leaflet') }).L
// Otherwise Geoman would attach itself to every layer of every map that opens from now on.
PM.setOptIn(true)

const shapeStyle = { color: '#E96725', fillColor: '#F3AC87', fillOpacity: 0.4, pmIgnore: false }
const closingLineStyle = { color: '#F3AC87', dashArray: '6 8', interactive: false }

/** Rounds to six decimals, which is about 10 cm. */
const toLonLat = (point: LatLng) => GeoJSON.latLngToCoords(point.wrap()) as LonLat

/** Minimum distance between two visible handles, so that a thumb can drag each of them. */
const minHandleGapPx = 26

/** Parts of the shape that the user can drag. */
type Handles = 'corners' | 'whole' | 'none'

interface Listeners {
  onTap: (point: LonLat) => void
  onChange: (shape: Geometry) => void
  /** A drag was undone because the border would have crossed itself. */
  onDragRejected: () => void
}

/** The edited shape on the map. This module includes the drawing library, so import it only when an editor opens. */
export class ShapeLayer {
  private readonly pathLayer = layerGroup()
  private readonly shapeLayer = layerGroup()
  private displayedState: { geometry?: Geometry; handles?: Handles } = {}

  constructor(
    private readonly map: LeafletMap,
    private readonly listeners: Listeners,
  ) {
    map.options.pmIgnore = false
    PM.reInitLayer(map as unknown as Layer)
    map.on('click', ({ latlng }) => listeners.onTap(toLonLat(latlng)))
    map.on('zoomend', () => this.hideCrowdedHandles())
    this.shapeLayer.addTo(map)
    this.pathLayer.addTo(map)
  }

  /** Shows the vertices tapped so far and, for a polygon, a dashed line that closes it. */
  showPath(points: LonLat[], isArea: boolean) {
    const corners = points.map(toLatLng)
    this.pathLayer.clearLayers()
    if (isArea) {
      this.pathLayer.addLayer(
        polygon(corners, { ...shapeStyle, stroke: false, interactive: false }),
      )
      if (corners.length > 2)
        this.pathLayer.addLayer(polyline([corners.at(-1)!, corners[0]!], closingLineStyle))
    }
    this.pathLayer.addLayer(polyline(corners, { ...shapeStyle, interactive: false }))
    for (const corner of corners)
      this.pathLayer.addLayer(
        circleMarker(corner, { ...shapeStyle, radius: 7, fillColor: '#fff', fillOpacity: 1 }),
      )
  }

  showShape(geometry: Geometry | undefined, handles: Handles) {
    // Nothing has changed, or the user has dragged the shape, so the layer already shows the new geometry.
    if (geometry === this.displayedState.geometry && handles === this.displayedState.handles) return
    this.displayedState = { geometry, handles }
    this.shapeLayer.clearLayers()
    if (geometry?.type === 'Point') this.showPoint(geometry.coordinates)
    else if (geometry) this.showLines(geometry, handles)
  }

  /** Moves and zooms the map to show the whole shape, with margins for the buttons. */
  fit(geometry: Geometry) {
    if (geometry.type === 'Point') {
      this.map.setView(toLatLng(geometry.coordinates), 18, { animate: false })
      return
    }
    const bounds = latLngBounds(allPointsOf(geometry).map(toLatLng))
    this.map.fitBounds(bounds, {
      paddingTopLeft: [40, 130],
      paddingBottomRight: [64, 40],
      animate: false,
    })
  }

  private showPoint(coordinates: LonLat) {
    const [width, height] = pinSize
    const pin = marker(toLatLng(coordinates), {
      icon: icon({
        iconUrl: defaultPinPicture,
        iconSize: pinSize,
        iconAnchor: [width / 2, height],
      }),
      draggable: true,
    })
    pin.on('dragend', () => {
      this.emitChange({ type: 'Point', coordinates: toLonLat(pin.getLatLng()) })
    })
    this.shapeLayer.addLayer(pin)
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
          // To be dragged, the line is as wide as a thumb, and translucent so that the map below stays visible.
          ...(handles === 'whole' ? { weight: 32, opacity: 0.5 } : { weight: 5 }),
        })
    const reportChange = () => {
      if (isArea) {
        const rings = layer.getLatLngs() as LatLng[][]
        this.emitChange({ type: 'Polygon', coordinates: rings.map((ring) => ring.map(toLonLat)) })
      } else {
        const points = layer.getLatLngs() as LatLng[]
        this.emitChange({ type: 'LineString', coordinates: points.map(toLonLat) })
      }
    }
    this.shapeLayer.addLayer(layer)
    if (handles === 'whole') layer.pm.enableLayerDrag()
    if (handles === 'corners')
      layer.pm.enable({
        allowSelfIntersection: !isArea,
        snappable: false,
        // Otherwise a long press would delete the vertex, and many drags start with one.
        preventMarkerRemoval: true,
      })
    this.hideCrowdedHandles()
    layer.on('pm:dragend', reportChange)
    layer.on('pm:markerdragend', ({ intersectionReset }) => {
      this.hideCrowdedHandles()
      if (intersectionReset) this.listeners.onDragRejected()
      else reportChange()
    })
  }

  /** Hides handles that are too close to another one for a thumb. Zooming in shows them again. */
  private hideCrowdedHandles() {
    const handleGrid = new CollisionGrid()
    const findHandles = (name: string) =>
      this.map.getContainer().querySelectorAll<HTMLElement>(`.marker-icon${name}`)
    const vertexHandles = findHandles(':not(.marker-icon-middle)')
    for (const handle of [...vertexHandles, ...findHandles('.marker-icon-middle')]) {
      const { x, y } = DomUtil.getPosition(handle)
      const isFree = handleGrid.addIfFree({ x, y, width: minHandleGapPx, height: minHandleGapPx })
      handle.style.display = isFree ? '' : 'none'
    }
  }

  private emitChange(geometry: Geometry) {
    this.displayedState.geometry = geometry
    this.listeners.onChange(geometry)
  }
}
