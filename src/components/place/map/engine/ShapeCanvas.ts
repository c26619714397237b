import { Bounds, Canvas, type LeafletEvent } from 'leaflet'

/** How far the drawn area extends beyond each edge of the view, as a fraction of the view's size. */
const padding = 0.5

/**
 * Canvas for thousands of shapes. It moves with the map, and redraws only after a zoom or when the view leaves the
 * drawn area.
 */
export class ShapeCanvas extends Canvas {
  /** The drawn area, in the map's layer points; undefined once it is outdated. */
  drawn?: Bounds

  constructor() {
    super({ padding, tolerance: 4 })
    this.on('update', () => (this.drawn = this.view.pad(padding)))
  }

  override getEvents() {
    const events = super.getEvents!()
    const draw = (event: LeafletEvent) => {
      if (!this.drawn?.contains(this.view)) events.moveend!.call(this, event)
    }
    const invalidate = () => void (this.drawn = undefined)
    return {
      ...events,
      zoomstart: invalidate,
      resize: invalidate,
      moveend: draw,
      // During a zoom nothing is redrawn, because the drawn area scales with the map.
      move: (event: LeafletEvent) => this.drawn && draw(event),
    }
  }

  private get view() {
    const corners = [[0, 0] as [number, number], this._map.getSize()]
    return new Bounds(corners.map((corner) => this._map.containerPointToLayerPoint(corner)))
  }
}
