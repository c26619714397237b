import {
  type Layer,
  type LayerGroup,
  canvas,
  latLngBounds,
  layerGroup,
  Map as LeafletMap,
  tileLayer,
} from 'leaflet'
import 'leaflet/dist/leaflet.css'
import './mapView.css'
import type { MapExtent } from '@/api/mapMarks'
import { settings } from '@/settings'
import type { LonLat } from '@/utils/coordinates'
import { drawOutline, drawPin, drawShape, type Pin, type Shape, toLatLng } from './drawings'
import { ShapeLabels } from './ShapeLabels'

/** Streets, or pictures from the air with names over them. */
export type BaseMap = 'vec_w' | 'img_w'

export interface MapStart {
  centre: LonLat
  zoom: number
  base: BaseMap
  maxZoom?: number
  /** Zooming keeps the centre: what a pin over it points at stays. */
  centred?: boolean
  /** The user can neither move nor zoom it. */
  still?: boolean
}

const labelsOver = { vec_w: 'cva_w', img_w: 'cia_w' }

function tiles(set: string) {
  const query = new URLSearchParams({
    SERVICE: 'WMTS',
    REQUEST: 'GetTile',
    VERSION: '1.0.0',
    LAYER: set.slice(0, 3),
    STYLE: 'default',
    TILEMATRIXSET: 'w',
    FORMAT: 'tiles',
    tk: settings.tiandituKey,
  })
  const place = 'TILEMATRIX={z}&TILEROW={y}&TILECOL={x}'
  return tileLayer(`${settings.tiandituTiles}/${set}/wmts?${query}&${place}`, {
    maxNativeZoom: 18,
    maxZoom: 22,
  })
}

/**
 * One map on the screen. Everything that goes in or out is WGS-84, longitude first.
 * This module brings Leaflet along: only `MapStage` loads it, when a map opens.
 */
export class MapView {
  /** For what has no method here: listening, and the drawing tools of the editors. */
  readonly leaflet: LeafletMap
  private readonly canvas = canvas({ padding: 0.4, tolerance: 4 })
  private readonly base = layerGroup()
  private readonly groups = new Map<string, LayerGroup>()
  private readonly sizes: ResizeObserver
  private userMoves = true

  constructor(element: HTMLElement, { centre, zoom, base, maxZoom, centred, still }: MapStart) {
    this.leaflet = new LeafletMap(element, {
      center: toLatLng(centre),
      zoom,
      minZoom: 3,
      zoomControl: false,
      attributionControl: false,
      touchZoom: centred ? 'center' : true,
      scrollWheelZoom: centred ? 'center' : true,
      doubleClickZoom: centred ? 'center' : true,
      ...(still && {
        dragging: false,
        touchZoom: false,
        scrollWheelZoom: false,
        doubleClickZoom: false,
        boxZoom: false,
        keyboard: false,
      }),
    })
    this.base.addTo(this.leaflet)
    this.showBase(base, maxZoom)
    this.sizes = new ResizeObserver(() =>
      this.quietly(() => this.leaflet.invalidateSize({ animate: false })),
    )
    this.sizes.observe(element)
  }

  showBase(base: BaseMap, maxZoom = 20) {
    this.quietly(() => this.leaflet.setMaxZoom(maxZoom))
    this.base.clearLayers()
    for (const set of [base, labelsOver[base]]) this.base.addLayer(tiles(set))
  }

  /** Shows these pins in place of those that the group held. */
  showPins(pins: Pin[], group = 'pins') {
    this.replace(group, pins.map(drawPin))
  }

  /** Shows the borders of regions in place of those before. */
  showOutlines(rings: LonLat[][], group = 'outlines') {
    this.replace(group, rings.map(drawOutline))
  }

  /** Plots and lines; thousands move smoothly. */
  showShapes(shapes: Shape[], group = 'shapes') {
    const drawn = shapes.map((shape) => drawShape(shape, this.canvas))
    this.replace(group, [...drawn, new ShapeLabels(shapes)])
  }

  moveTo(centre: LonLat, zoom = this.leaflet.getZoom()) {
    this.quietly(() => this.leaflet.setView(toLatLng(centre), zoom, { animate: false }))
  }

  /** Shows all the points, as near as they allow. */
  fit(points: LonLat[], maxZoom = 18) {
    if (!points.length) return
    const bounds = latLngBounds(points.map(toLatLng))
    this.quietly(() =>
      this.leaflet.fitBounds(bounds, { animate: false, padding: [32, 32], maxZoom }),
    )
  }

  get centre(): LonLat {
    const { lng, lat } = this.leaflet.getCenter().wrap()
    return [lng, lat]
  }

  get extent(): MapExtent {
    const bounds = this.leaflet.getBounds()
    return [
      [bounds.getWest(), bounds.getNorth()],
      [bounds.getEast(), bounds.getSouth()],
    ]
  }

  /** Calls when the user has moved or zoomed the map, never for a move that a page asked for. */
  onUserMove(listener: () => void) {
    this.leaflet.on('moveend', () => {
      if (this.userMoves) listener()
    })
  }

  end() {
    this.sizes.disconnect()
    this.leaflet.remove()
  }

  private replace(name: string, layers: Layer[]) {
    const group = this.groups.get(name) ?? layerGroup().addTo(this.leaflet)
    this.groups.set(name, group)
    group.clearLayers()
    for (const layer of layers) group.addLayer(layer)
  }

  private quietly(move: () => unknown) {
    this.userMoves = false
    move()
    this.userMoves = true
  }
}
