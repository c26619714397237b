import { Bounds, Canvas, type LeafletEvent } from 'leaflet'

/** How far the drawn area extends beyond each edge of the view, as a fraction of the view's size. */
const paddingRatio = 0.5

/**
 * Canvas for thousands of shapes. It moves with the map: a move redraws the shapes only if the view leaves the drawn
 * area.
 */
export class ShapeCanvas extends Canvas {
  /** The drawn area, in the map's layer points; undefined once it is outdated. */
  drawnBounds?: Bounds

  constructor() {
    super({ padding: paddingRatio, tolerance: 4 })
    this.on('update', () => (this.drawnBounds = this.visibleBounds.pad(paddingRatio)))
  }

  override getEvents() {
    const events = super.getEvents!()
    const redrawIfNeeded = (event: LeafletEvent) => {
      if (!this.drawnBounds?.contains(this.visibleBounds)) events.moveend!.call(this, event)
    }
    const invalidate = () => void (this.drawnBounds = undefined)
    return {
      ...events,
      zoomstart: invalidate,
      resize: invalidate,
      moveend: redrawIfNeeded,
      // Nothing is redrawn during a zoom, because Leaflet scales the canvas with the map.
      move: (event: LeafletEvent) => this.drawnBounds && redrawIfNeeded(event),
    }
  }

  private get visibleBounds() {
    const corners = [[0, 0] as [number, number], this._map.getSize()]
    return new Bounds(corners.map((corner) => this._map.containerPointToLayerPoint(corner)))
  }
}
