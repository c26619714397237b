import 'leaflet/dist/leaflet.css'
import './leafletStyles.css'
import { type FitBoundsOptions, latLngBounds, layerGroup, Map as LeafletMap } from 'leaflet'
import type { MapExtent } from '@/api/place/mapMarkCalls'
import type { LonLat } from '@/utils/coordinates'
import {
  type BaseMap,
  createBaseTiles,
  pauseTiles,
  resumeTiles,
  retryFailedTiles,
} from './baseTiles'
import { drawOutline, type Pin, type Shape, toLatLng } from './leafletLayers'
import { PinLayer } from './PinLayer'
import { ShapeCanvas } from './ShapeCanvas'
import { ShapeGroup } from './ShapeGroup'

export interface MapOptions {
  centre: LonLat
  zoom: number
  base: BaseMap
  maxZoom?: number
  /** Zooming keeps the map's centre, so that the pin fixed there still marks the same point. */
  zoomAtCentre?: boolean
  /** Disables panning and zooming. */
  isStatic?: boolean
}

/** Two taps within this many ms are one double tap. */
const doubleTapMs = 200
/** Margin between the edges of the view and the points that `fit` shows. */
const fitPaddingPx = 32
const animate = !matchMedia('(prefers-reduced-motion: reduce)').matches

/**
 * One map on the screen. All coordinates in and out are WGS-84, longitude first. This module includes Leaflet, so only
 * `MapStage` imports it, when a map opens.
 */
export class MapView {
  /** The Leaflet map, for what this class has no method for, such as other events and the editor's drawing tools. */
  readonly leaflet: LeafletMap
  private readonly canvas = new ShapeCanvas()
  private readonly baseLayers = layerGroup()
  private readonly pinLayer: PinLayer
  private readonly shapeGroups = new Map<string, ShapeGroup>()
  private readonly outlines = layerGroup()
  private readonly resizeObserver: ResizeObserver
  private readonly moveListeners: ((byUser: boolean) => void)[] = []
  /** Resolves once the latest tap has been handled, or cancelled. */
  private latestTap = Promise.resolve()
  private isMoving = false
  /** Number of moves in progress that the app has started, not the user. */
  private appMoveCount = 0
  private coveredHeight = 0
  private exactCentre: LonLat
  private zoomTimer?: ReturnType<typeof setTimeout>
  /** Points to keep in view until the map is moved. */
  private fittedPoints?: { points: LonLat[]; maxZoom: number }

  constructor(
    element: HTMLElement,
    { centre, zoom, base, maxZoom, zoomAtCentre, isStatic }: MapOptions,
  ) {
    this.leaflet = new LeafletMap(element, {
      center: toLatLng(centre),
      zoom,
      minZoom: 3,
      zoomControl: false,
      attributionControl: false,
      // The `ResizeObserver` below also detects when only the map changes its size, not the window.
      trackResize: false,
      // Lets Leaflet detect long presses, because not every web view reports them.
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
    this.exactCentre = centre
    this.pinLayer = new PinLayer(this.leaflet)
    this.baseLayers.addTo(this.leaflet)
    this.outlines.addTo(this.leaflet)
    this.showBase(base, maxZoom)
    this.leaflet.on('movestart', () => (this.isMoving = true))
    this.leaflet.on('moveend', () => {
      this.isMoving = false
      if (this.appMoveCount) return
      this.fittedPoints = undefined
      this.updateCentre()
      this.reportMove(true)
    })
    this.resizeObserver = new ResizeObserver(() => this.onResize())
    this.resizeObserver.observe(element)
  }

  showBase(base: BaseMap, maxZoom = 20) {
    this.withoutReport(() => this.leaflet.setMaxZoom(maxZoom))
    this.baseLayers.clearLayers()
    for (const layer of createBaseTiles(base)) this.baseLayers.addLayer(layer)
  }

  /** Requests the tiles again that have failed. */
  retryTiles() {
    retryFailedTiles(this.leaflet.getPane('tilePane')!)
  }

  /** Call this when another page covers the map, or no longer does. */
  setCovered(isCovered: boolean) {
    const updateTiles = isCovered ? pauseTiles : resumeTiles
    updateTiles(this.leaflet.getPane('tilePane')!)
  }

  /** Replaces the pins of a group. */
  showPins(pins: Pin[], name = 'pins') {
    this.pinLayer.show(pins, name)
    this.keepChosenPinInView()
  }

  /** Replaces the outlines. */
  showOutlines(rings: LonLat[][]) {
    this.outlines.clearLayers()
    for (const ring of rings) this.outlines.addLayer(drawOutline(ring))
  }

  /**
   * Replaces the shapes of a group. If only styles have changed, the shapes aren't created again, so selecting one of
   * thousands is fast.
   */
  showShapes(shapes: Shape[], name = 'shapes') {
    const group = this.shapeGroups.get(name) ?? new ShapeGroup(this.canvas).addTo(this.leaflet)
    this.shapeGroups.set(name, group)
    group.show(shapes)
  }

  moveTo(centre: LonLat, zoom = this.leaflet.getZoom()) {
    this.fittedPoints = undefined
    this.withoutReport(() => this.leaflet.setView(toLatLng(centre), zoom, { animate: false }))
    this.exactCentre = centre
    this.reportMove(false)
  }

  /** Moves the map to a point. The listeners of `onMove` treat it as a move by the user. */
  panTo(point: LonLat) {
    this.leaflet.panTo(toLatLng(point), { animate })
  }

  /** Sets the height in px that cards cover at the bottom of the map. If they cover the chosen pin, the map moves. */
  setCoveredHeight(height: number) {
    this.coveredHeight = height
    this.keepChosenPinInView()
  }

  /** Moves and zooms the map to fit all points. */
  fit(points: LonLat[], maxZoom = 18) {
    if (!points.length) return
    this.fittedPoints = { points, maxZoom }
    // A hidden map has no size. `onResize` fits the points when it is shown.
    const { x, y } = this.leaflet.getSize()
    if (!x) return
    const bounds = latLngBounds(points.map(toLatLng))
    // Limits the margins, so that a small map still has room for the points.
    const [maxSide, maxBottom, maxTop] = [x / 4, y / 4, y / 2]
    const options: FitBoundsOptions = {
      paddingTopLeft: [
        Math.min(fitPaddingPx, maxSide),
        Math.min(fitPaddingPx + this.pinLayer.height, maxTop),
      ],
      paddingBottomRight: [Math.min(fitPaddingPx, maxSide), Math.min(fitPaddingPx, maxBottom)],
    }
    this.withoutReport(() =>
      this.leaflet.fitBounds(bounds, { ...options, animate: false, maxZoom }),
    )
    this.updateCentre()
    this.reportMove(false)
  }

  /** Coordinates of the map's centre. Zooming at the centre doesn't change them. */
  get centre() {
    return this.exactCentre
  }

  get extent(): MapExtent {
    const bounds = this.leaflet.getBounds()
    return [
      [bounds.getWest(), bounds.getNorth()],
      [bounds.getEast(), bounds.getSouth()],
    ]
  }

  /** Calls `listener` after each move, zoom or change of size, except when the map only uncovers the chosen pin. */
  onMove(listener: (byUser: boolean) => void) {
    this.moveListeners.push(listener)
  }

  /** Calls `listener` with the coordinates of each tap, but not for a double tap, which zooms. */
  onTap(listener: (at: LonLat) => void) {
    let timer: ReturnType<typeof setTimeout> | undefined
    let endTap = () => {}
    const cancelTap = () => {
      clearTimeout(timer)
      endTap()
    }
    this.leaflet
      .on('click', ({ latlng }) => {
        cancelTap()
        const { lng, lat } = latlng.wrap()
        this.latestTap = new Promise((resolve) => (endTap = resolve))
        timer = setTimeout(() => {
          listener([lng, lat])
          endTap()
        }, doubleTapMs)
      })
      .on('dblclick movestart unload', cancelTap)
  }

  /** Resolves when the latest tap has been handled and the map has stopped moving. */
  async waitUntilStill() {
    await this.latestTap
    if (this.isMoving) await new Promise((resolve) => this.leaflet.once('moveend', resolve))
  }

  /**
   * Turns zooming by double tap on or off. It is turned on with a delay, because the last tap of a drawing may be the
   * first of a double tap.
   */
  setDoubleTapZoom(isEnabled: boolean) {
    clearTimeout(this.zoomTimer)
    if (isEnabled)
      this.zoomTimer = setTimeout(() => this.leaflet.doubleClickZoom.enable(), doubleTapMs)
    else this.leaflet.doubleClickZoom.disable()
  }

  destroy() {
    clearTimeout(this.zoomTimer)
    this.resizeObserver.disconnect()
    // A move may end after the map was destroyed. The listeners must not be called then.
    this.moveListeners.length = 0
    // Removes the map in the next frame: Leaflet may still draw shapes there, which fails without a map.
    requestAnimationFrame(() => this.leaflet.remove())
  }

  /** Updates the centre only after a real move: the map snaps to whole pixels, which can be metres apart. */
  private updateCentre() {
    const now = this.leaflet.getCenter()
    const [before, after] = [toLatLng(this.exactCentre), now].map((at) => this.leaflet.project(at))
    if (before!.distanceTo(after!) < 2) return
    const { lng, lat } = now.wrap()
    this.exactCentre = [lng, lat]
  }

  /** After a change of size, for example when the phone is rotated, shows the same centre or the same points again. */
  private onResize() {
    const { clientWidth, clientHeight } = this.leaflet.getContainer()
    const { x, y } = this.leaflet.getSize()
    if (!clientWidth || !clientHeight || (clientWidth === x && clientHeight === y)) return
    const { exactCentre, fittedPoints } = this
    this.withoutReport(() => this.leaflet.invalidateSize({ pan: false, animate: false }))
    if (fittedPoints) this.fit(fittedPoints.points, fittedPoints.maxZoom)
    else this.moveTo(exactCentre)
  }

  private reportMove(byUser: boolean) {
    for (const listener of this.moveListeners) listener(byUser)
  }

  /** Moves the chosen pin into view without calling the listeners, because they would load other cards. */
  private keepChosenPinInView() {
    const panOffset = this.coveredHeight && this.pinLayer.getPanToChosenPin(this.coveredHeight)
    if (!panOffset) return
    this.appMoveCount++
    this.leaflet.once('moveend', () => {
      this.appMoveCount--
      this.updateCentre()
    })
    this.leaflet.panBy(panOffset, { animate })
  }

  /** Moves the map without calling the listeners of `onMove`. */
  private withoutReport(move: () => unknown) {
    this.appMoveCount++
    move()
    this.appMoveCount--
  }
}
