import 'leaflet/dist/leaflet.css'
import './mapGround.css'
import { type FitBoundsOptions, latLngBounds, layerGroup, Map as LeafletMap } from 'leaflet'
import type { MapExtent } from '@/api/place/mapMarkCalls'
import type { LonLat } from '@/utils/coordinates'
import { type BaseMap, baseTiles } from './baseTiles'
import { drawOutline, type Pin, type Shape, toLatLng } from './mapDrawings'
import { PinLayer } from './PinLayer'
import { ShapeCanvas } from './ShapeCanvas'
import { ShapeGroup } from './ShapeGroup'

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

/** Two taps within this many ms are one double tap. */
const doubleTap = 200
/** Around what a page wants to see whole, in px. */
const room = 32
const animate = !matchMedia('(prefers-reduced-motion: reduce)').matches

/**
 * One map on the screen. Everything that goes in or out is WGS-84, longitude first.
 * This module brings Leaflet along: only `MapStage` loads it, when a map opens.
 */
export class MapView {
  /** For what has no method here: listening, and the drawing tools of the editors. */
  readonly leaflet: LeafletMap
  private readonly canvas = new ShapeCanvas()
  private readonly base = layerGroup()
  private readonly pins: PinLayer
  private readonly shapes = new Map<string, ShapeGroup>()
  private readonly outlines = layerGroup()
  private readonly sizes: ResizeObserver
  private readonly moveListeners: ((byUser: boolean) => void)[] = []
  /** Moves of our own that are under way. */
  private ownMoves = 0
  private coveredFoot = 0
  private middle: LonLat
  private zoomTimer?: ReturnType<typeof setTimeout>
  /** What a page wants to see whole, until the user moves the map. */
  private fitted?: { points: LonLat[]; maxZoom: number }

  constructor(element: HTMLElement, { centre, zoom, base, maxZoom, centred, still }: MapStart) {
    this.leaflet = new LeafletMap(element, {
      center: toLatLng(centre),
      zoom,
      minZoom: 3,
      zoomControl: false,
      attributionControl: false,
      // We watch the size ourselves, also where the window keeps its own.
      trackResize: false,
      // Not every web view tells a long press.
      tapHold: true,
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
    this.middle = centre
    this.pins = new PinLayer(this.leaflet)
    this.base.addTo(this.leaflet)
    this.outlines.addTo(this.leaflet)
    this.showBase(base, maxZoom)
    this.leaflet.on('moveend', () => {
      if (this.ownMoves) return
      this.fitted = undefined
      this.findMiddle()
      this.tellMove(true)
    })
    this.sizes = new ResizeObserver(() => this.resized())
    this.sizes.observe(element)
  }

  showBase(base: BaseMap, maxZoom = 20) {
    this.quietly(() => this.leaflet.setMaxZoom(maxZoom))
    this.base.clearLayers()
    for (const layer of baseTiles(base)) this.base.addLayer(layer)
  }

  /** Shows these pins in place of those that the group held. */
  showPins(pins: Pin[], name = 'pins') {
    this.pins.show(pins, name)
    this.keepChosenInSight()
  }

  /** Shows the borders of regions in place of those before. */
  showOutlines(rings: LonLat[][]) {
    this.outlines.clearLayers()
    for (const ring of rings) this.outlines.addLayer(drawOutline(ring))
  }

  /** Plots and lines; thousands move smoothly. A geometry that was there before is not drawn anew. */
  showShapes(shapes: Shape[], name = 'shapes') {
    const group = this.shapes.get(name) ?? new ShapeGroup(this.canvas).addTo(this.leaflet)
    this.shapes.set(name, group)
    group.show(shapes)
  }

  moveTo(centre: LonLat, zoom = this.leaflet.getZoom()) {
    this.fitted = undefined
    this.quietly(() => this.leaflet.setView(toLatLng(centre), zoom, { animate: false }))
    this.middle = centre
    this.tellMove(false)
  }

  /** Moves there as the user would. */
  glideTo(point: LonLat) {
    this.leaflet.panTo(toLatLng(point), { animate })
  }

  /** Cards cover this much of the map's foot, in px: the chosen pin moves out from under them. */
  coverFoot(height: number) {
    this.coveredFoot = height
    this.keepChosenInSight()
  }

  /** Shows all the points, as near as they allow. */
  fit(points: LonLat[], maxZoom = 18) {
    if (!points.length) return
    this.fitted = { points, maxZoom }
    // A map that is hidden gets its size when it shows.
    const { x, y } = this.leaflet.getSize()
    if (!x) return
    const bounds = latLngBounds(points.map(toLatLng))
    // Some of a low map must be left for the points.
    const [side, foot, head] = [x / 4, y / 4, y / 2]
    const options: FitBoundsOptions = {
      paddingTopLeft: [Math.min(room, side), Math.min(room + this.pins.height, head)],
      paddingBottomRight: [Math.min(room, side), Math.min(room, foot)],
    }
    this.quietly(() => this.leaflet.fitBounds(bounds, { ...options, animate: false, maxZoom }))
    this.findMiddle()
    this.tellMove(false)
  }

  /** What the map's middle points at. Zooming leaves it as it is. */
  get centre() {
    return this.middle
  }

  get extent(): MapExtent {
    const bounds = this.leaflet.getBounds()
    return [
      [bounds.getWest(), bounds.getNorth()],
      [bounds.getEast(), bounds.getSouth()],
    ]
  }

  /** Calls after each move and zoom, and when the map's size has changed. */
  onMove(listener: (byUser: boolean) => void) {
    this.moveListeners.push(listener)
  }

  /** Calls with the place of each single tap; two quick ones zoom. */
  onTap(listener: (at: LonLat) => void) {
    let timer: ReturnType<typeof setTimeout> | undefined
    const forget = () => clearTimeout(timer)
    this.leaflet
      .on('click', ({ latlng }) => {
        forget()
        const { lng, lat } = latlng.wrap()
        timer = setTimeout(() => listener([lng, lat]), doubleTap)
      })
      .on('dblclick movestart unload', forget)
  }

  /** Comes back late: the last tap of a drawing may be the first of two. */
  zoomByDoubleTap(on: boolean) {
    clearTimeout(this.zoomTimer)
    if (on) this.zoomTimer = setTimeout(() => this.leaflet.doubleClickZoom.enable(), doubleTap)
    else this.leaflet.doubleClickZoom.disable()
  }

  end() {
    clearTimeout(this.zoomTimer)
    this.sizes.disconnect()
    // A move that still runs out would be asked about when the map has gone.
    this.moveListeners.length = 0
    // Shapes may still wait for the next frame to be drawn, which would fail without their map.
    requestAnimationFrame(() => this.leaflet.remove())
  }

  /** The map lies on whole pixels, which are metres apart: only a real move counts. */
  private findMiddle() {
    const now = this.leaflet.getCenter()
    const [before, after] = [toLatLng(this.middle), now].map((at) => this.leaflet.project(at))
    if (before!.distanceTo(after!) < 2) return
    const { lng, lat } = now.wrap()
    this.middle = [lng, lat]
  }

  /** A turned phone shows the same place, or again all that was to be seen. */
  private resized() {
    const { clientWidth, clientHeight } = this.leaflet.getContainer()
    const { x, y } = this.leaflet.getSize()
    if (!clientWidth || !clientHeight || (clientWidth === x && clientHeight === y)) return
    const { middle, fitted } = this
    this.quietly(() => this.leaflet.invalidateSize({ pan: false, animate: false }))
    if (fitted) this.fit(fitted.points, fitted.maxZoom)
    else this.moveTo(middle)
  }

  private tellMove(byUser: boolean) {
    for (const listener of this.moveListeners) listener(byUser)
  }

  /** Without a word to the page: what the map tells is still what the cards are about. */
  private keepChosenInSight() {
    const way = this.coveredFoot && this.pins.wayToChosen(this.coveredFoot)
    if (!way) return
    this.ownMoves++
    this.leaflet.once('moveend', () => {
      this.ownMoves--
      this.findMiddle()
    })
    this.leaflet.panBy(way, { animate })
  }

  private quietly(move: () => unknown) {
    this.ownMoves++
    move()
    this.ownMoves--
  }
}
