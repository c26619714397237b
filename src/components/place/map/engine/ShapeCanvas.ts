import { Bounds, Canvas, type LeafletEvent } from 'leaflet'

/** How far the drawn area reaches beyond each edge of the view, in its widths and heights. */
const padding = 0.5

/**
 * The ground on which shapes are drawn, in thousands. It moves along with the map: shapes are drawn
 * anew only after a zoom, or where the view leaves what is drawn.
 */
export class ShapeCanvas extends Canvas {
  /** In the map's layer points; nothing once it is out of date. */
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
    const outdate = () => void (this.drawn = undefined)
    return {
      ...events,
      zoomstart: outdate,
      resize: outdate,
      moveend: draw,
      // What is drawn grows and shrinks with the map while it zooms.
      move: (event: LeafletEvent) => this.drawn && draw(event),
    }
  }

  private get view() {
    const corners = [[0, 0] as [number, number], this._map.getSize()]
    return new Bounds(corners.map((corner) => this._map.containerPointToLayerPoint(corner)))
  }
}
