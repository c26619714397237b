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
  /** Zooming keeps the centre, so that a pin over it still marks the same point. */
  zoomAtCentre?: boolean
  /** Disables panning and zooming. */
  isStatic?: boolean
}

/** Two taps within this many ms are one double tap. */
const doubleTapMs = 200
/** Margin around the points to fit into the view, in px. */
const fitPaddingPx = 32
const animate = !matchMedia('(prefers-reduced-motion: reduce)').matches

/**
 * One map on the screen. All coordinates in and out are WGS-84, longitude first. This module includes Leaflet, so only
 * `MapStage` imports it, when a map opens.
 */
export class MapView {
  /** For features without a method here: event listeners, and the drawing tools of the editors. */
  readonly leaflet: LeafletMap
  private readonly canvas = new ShapeCanvas()
  private readonly base = layerGroup()
  private readonly pins: PinLayer
  private readonly shapes = new Map<string, ShapeGroup>()
  private readonly outlines = layerGroup()
  private readonly sizes: ResizeObserver
  private readonly moveListeners: ((byUser: boolean) => void)[] = []
  /** Number of running moves not started by the user. */
  private ownMoves = 0
  private coveredFoot = 0
  private middle: LonLat
  private zoomTimer?: ReturnType<typeof setTimeout>
  /** Points to keep in view until the user moves the map. */
  private fitted?: { points: LonLat[]; maxZoom: number }

  constructor(
    element: HTMLElement,
    { centre, zoom, base, maxZoom, zoomAtCentre, isStatic }: MapStart,
  ) {
    this.leaflet = new LeafletMap(element, {
      center: toLatLng(centre),
      zoom,
      minZoom: 3,
      zoomControl: false,
      attributionControl: false,
      // Our `ResizeObserver` also detects size changes of the map alone, without the window.
      trackResize: false,
      // Not every web view reports a long press.
      tapHold: true,
      touchZoom: zoomAtCentre ? 'center' : true,
      scrollWheelZoom: zoomAtCentre ? 'center' : true,
      doubleClickZoom: zoomAtCentre ? 'center' : true,
      ...(isStatic && {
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

  /** Replaces the pins of a group. */
  showPins(pins: Pin[], name = 'pins') {
    this.pins.show(pins, name)
    this.keepChosenInSight()
  }

  /** Replaces the borders of the regions. */
  showOutlines(rings: LonLat[][]) {
    this.outlines.clearLayers()
    for (const ring of rings) this.outlines.addLayer(drawOutline(ring))
  }

  /**
   * Replaces the shapes of a group. Unchanged geometries aren't redrawn, so the map stays smooth with thousands of
   * shapes.
   */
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

  /** Moves the map as if the user had moved it. */
  glideTo(point: LonLat) {
    this.leaflet.panTo(toLatLng(point), { animate })
  }

  /** Sets how much of the map's bottom is covered by cards, in px. If they cover the chosen pin, the map moves. */
  coverFoot(height: number) {
    this.coveredFoot = height
    this.keepChosenInSight()
  }

  /** Moves and zooms the map to fit all points. */
  fit(points: LonLat[], maxZoom = 18) {
    if (!points.length) return
    this.fitted = { points, maxZoom }
    // A hidden map has no size until it shows.
    const { x, y } = this.leaflet.getSize()
    if (!x) return
    const bounds = latLngBounds(points.map(toLatLng))
    // Limits the margins to leave room for the points on a low map.
    const [side, foot, head] = [x / 4, y / 4, y / 2]
    const options: FitBoundsOptions = {
      paddingTopLeft: [
        Math.min(fitPaddingPx, side),
        Math.min(fitPaddingPx + this.pins.height, head),
      ],
      paddingBottomRight: [Math.min(fitPaddingPx, side), Math.min(fitPaddingPx, foot)],
    }
    this.quietly(() => this.leaflet.fitBounds(bounds, { ...options, animate: false, maxZoom }))
    this.findMiddle()
    this.tellMove(false)
  }

  /** Coordinates of the map's centre. Zooming doesn't change them. */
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

  /** Calls `listener` after each move and zoom, and after a change of the map's size. */
  onMove(listener: (byUser: boolean) => void) {
    this.moveListeners.push(listener)
  }

  /** Calls `listener` with the coordinates of each single tap; a double tap zooms. */
  onTap(listener: (at: LonLat) => void) {
    let timer: ReturnType<typeof setTimeout> | undefined
    const cancelTap = () => clearTimeout(timer)
    this.leaflet
      .on('click', ({ latlng }) => {
        cancelTap()
        const { lng, lat } = latlng.wrap()
        timer = setTimeout(() => listener([lng, lat]), doubleTapMs)
      })
      .on('dblclick movestart unload', cancelTap)
  }

  /** Turns zooming back on with a delay, because the last tap of a drawing may be the first of a double tap. */
  zoomByDoubleTap(on: boolean) {
    clearTimeout(this.zoomTimer)
    if (on) this.zoomTimer = setTimeout(() => this.leaflet.doubleClickZoom.enable(), doubleTapMs)
    else this.leaflet.doubleClickZoom.disable()
  }

  end() {
    clearTimeout(this.zoomTimer)
    this.sizes.disconnect()
    // A move may end after the map has been closed: its listeners must not be called then.
    this.moveListeners.length = 0
    // Shapes may be drawn in the next frame, which would fail without their map.
    requestAnimationFrame(() => this.leaflet.remove())
  }

  /** Updates the centre only after a real move: the map snaps to whole pixels, which can be metres apart. */
  private findMiddle() {
    const now = this.leaflet.getCenter()
    const [before, after] = [toLatLng(this.middle), now].map((at) => this.leaflet.project(at))
    if (before!.distanceTo(after!) < 2) return
    const { lng, lat } = now.wrap()
    this.middle = [lng, lat]
  }

  /** After a change of size, such as rotating the phone, shows the same centre or fits the same points again. */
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

  /** Moves the chosen pin into view without calling the listeners: the cards still match the last reported area. */
  private keepChosenInSight() {
    const panOffset = this.coveredFoot && this.pins.wayToChosen(this.coveredFoot)
    if (!panOffset) return
    this.ownMoves++
    this.leaflet.once('moveend', () => {
      this.ownMoves--
      this.findMiddle()
    })
    this.leaflet.panBy(panOffset, { animate })
  }

  private quietly(move: () => unknown) {
    this.ownMoves++
    move()
    this.ownMoves--
  }
}
