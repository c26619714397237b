import {
  LayerGroup,
  type LeafletMouseEvent,
  type Map as LeafletMap,
  type Path,
  type PathOptions,
  Polygon,
} from 'leaflet'
import { findTappedShape } from './findTappedShape'
import { drawShape, type Shape } from './leafletLayers'
import type { ShapeCanvas } from './ShapeCanvas'
import { ShapeLabels } from './ShapeLabels'

const isSameStyle = (one: PathOptions, other: PathOptions) =>
  (Object.keys({ ...one, ...other }) as (keyof PathOptions)[]).every(
    (key) => one[key] === other[key],
  )

const isSameDrawing = (one: Shape, other: Shape | undefined) =>
  one.geometry === other?.geometry && one.label === other.label && !one.onTap === !other.onTap

/** Plots with a shorter diagonal get thinner outlines. Otherwise thousands of them would show nothing but lines. */
const fullWeightSizePx = 48

/**
 * Shapes with their labels. If only styles change, for example when the user selects a plot, the shapes aren't created
 * again.
 */
export class ShapeGroup extends LayerGroup {
  private shapes: Shape[] = []
  private paths: Path[] = []
  private labels?: ShapeLabels

  constructor(private readonly canvas: ShapeCanvas) {
    super()
  }

  override onAdd(map: LeafletMap) {
    // `zoomend` comes before `moveend`, on which the canvas redraws with the new weights.
    map.on('zoomend', this.updateWeights).on('click', this.handleTap)
    return super.onAdd(map)
  }

  override onRemove(map: LeafletMap) {
    map.off('zoomend', this.updateWeights).off('click', this.handleTap)
    return super.onRemove(map)
  }

  show(shapes: Shape[]) {
    const previousShapes = this.shapes
    this.shapes = shapes
    if (
      shapes.length === previousShapes.length &&
      shapes.every((shape, index) => isSameDrawing(shape, previousShapes[index]))
    )
      shapes.forEach(({ style }, index) => {
        const path = this.paths[index]!
        if (!isSameStyle(style, previousShapes[index]!.style))
          path.setStyle({ ...style, weight: this.getWeight(path, style) })
      })
    else this.draw()
  }

  private draw() {
    this.clearLayers()
    this.paths = this.shapes.map((shape) => drawShape(shape, this.canvas))
    this.updateWeights()
    for (const path of this.paths) this.addLayer(path)
    this.labels = undefined
    if (!this.shapes.some(({ label }) => label)) return
    this.labels = new ShapeLabels(this.shapes, this.canvas)
    this.addLayer(this.labels)
  }

  private readonly handleTap = ({ latlng, originalEvent }: LeafletMouseEvent) => {
    const pxPerDegree = this._map.project([0, 1]).x - this._map.project([0, 0]).x
    const labelledShape = this.shapes[this.labels?.indexOf(originalEvent.target) ?? -1]
    const shapes = this.shapes.filter(({ onTap }) => onTap)
    findTappedShape(shapes, [latlng.lng, latlng.lat], pxPerDegree, labelledShape)?.onTap?.()
  }

  private readonly updateWeights = () =>
    this.paths.forEach((path, index) => {
      path.options.weight = this.getWeight(path, this.shapes[index]!.style)
    })

  private getWeight(path: Path, { weight = 3 }: PathOptions) {
    // A group may get its shapes before it is added to a map.
    const map = this._map as LeafletMap | undefined
    if (!map || !(path instanceof Polygon)) return weight
    const bounds = path.getBounds()
    const [one, other] = [bounds.getNorthWest(), bounds.getSouthEast()].map((corner) =>
      map.latLngToLayerPoint(corner),
    )
    return weight * Math.min(1, one!.distanceTo(other!) / fullWeightSizePx)
  }
}
