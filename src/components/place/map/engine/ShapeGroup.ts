import {
  LayerGroup,
  type LeafletMouseEvent,
  type Map as LeafletMap,
  type Path,
  type PathOptions,
  Polygon,
} from 'leaflet'
import { findTappedShape } from './findTappedShape'
import { drawShape, type Shape } from './mapDrawings'
import type { ShapeCanvas } from './ShapeCanvas'
import { ShapeLabels } from './ShapeLabels'

const sameStyle = (one: PathOptions, other: PathOptions) =>
  (Object.keys({ ...one, ...other }) as (keyof PathOptions)[]).every(
    (key) => one[key] === other[key],
  )

const sameShape = (one: Shape, other: Shape | undefined) =>
  one.geometry === other?.geometry && one.label === other.label && !one.onTap === !other.onTap

/** Minimum size in px for a plot's full outline. Thousands of smaller plots would be nothing but lines. */
const fullOutlinePx = 48

/**
 * Shapes with their labels. If only colours change, for example when the user chooses a plot, nothing else is redrawn.
 */
export class ShapeGroup extends LayerGroup {
  private shapes: Shape[] = []
  private paths: Path[] = []
  private labels?: ShapeLabels

  constructor(private readonly canvas: ShapeCanvas) {
    super()
  }

  override onAdd(map: LeafletMap) {
    // Runs before the canvas redraws.
    map.on('zoomend', this.thinOut).on('click', this.tap)
    return super.onAdd(map)
  }

  override onRemove(map: LeafletMap) {
    map.off('zoomend', this.thinOut).off('click', this.tap)
    return super.onRemove(map)
  }

  show(shapes: Shape[]) {
    const previousShapes = this.shapes
    this.shapes = shapes
    if (
      shapes.length === previousShapes.length &&
      shapes.every((shape, at) => sameShape(shape, previousShapes[at]))
    )
      shapes.forEach(({ style }, at) => {
        const path = this.paths[at]!
        if (!sameStyle(style, previousShapes[at]!.style))
          path.setStyle({ ...style, weight: this.weight(path, style) })
      })
    else this.draw()
  }

  private draw() {
    this.clearLayers()
    this.paths = this.shapes.map((shape) => drawShape(shape, this.canvas))
    this.thinOut()
    for (const path of this.paths) this.addLayer(path)
    this.labels = undefined
    if (!this.shapes.some(({ label }) => label)) return
    this.labels = new ShapeLabels(this.shapes, this.canvas)
    this.addLayer(this.labels)
  }

  private readonly tap = ({ latlng, originalEvent }: LeafletMouseEvent) => {
    const pxPerDegree = this._map.project([0, 1]).x - this._map.project([0, 0]).x
    const labelledShape = this.shapes[this.labels?.indexOf(originalEvent.target) ?? -1]
    const shapes = this.shapes.filter(({ onTap }) => onTap)
    findTappedShape(shapes, [latlng.lng, latlng.lat], pxPerDegree, labelledShape)?.onTap?.()
  }

  private readonly thinOut = () =>
    this.paths.forEach((path, at) => {
      path.options.weight = this.weight(path, this.shapes[at]!.style)
    })

  private weight(path: Path, { weight = 3 }: PathOptions) {
    // A group may get its shapes before it is added to a map.
    const map = this._map as LeafletMap | undefined
    if (!map || !(path instanceof Polygon)) return weight
    const bounds = path.getBounds()
    const [one, other] = [bounds.getNorthWest(), bounds.getSouthEast()].map((corner) =>
      map.latLngToLayerPoint(corner),
    )
    return weight * Math.min(1, one!.distanceTo(other!) / fullOutlinePx)
  }
}
