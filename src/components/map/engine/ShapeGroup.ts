import { LayerGroup, type Map as LeafletMap, type Path, type PathOptions, Polygon } from 'leaflet'
import { drawShape, type Shape } from './drawings'
import type { ShapeCanvas } from './ShapeCanvas'
import { ShapeLabels } from './ShapeLabels'

const sameStyle = (one: PathOptions, other: PathOptions) =>
  (Object.keys({ ...one, ...other }) as (keyof PathOptions)[]).every(
    (key) => one[key] === other[key],
  )

const sameShape = (one: Shape, other: Shape | undefined) =>
  one.geometry === other?.geometry && one.label === other.label && !one.tapped === !other.tapped

/** From this many px on, a plot has its full outline. Thousands of smaller ones would be nothing but lines. */
const fullSize = 48

/** Shapes with their names. Where only colours change, as when the user chooses a plot, the rest stays. */
export class ShapeGroup extends LayerGroup {
  private shapes: Shape[] = []
  private paths: Path[] = []

  constructor(private readonly canvas: ShapeCanvas) {
    super()
  }

  override onAdd(map: LeafletMap) {
    // The canvas draws anew right after.
    map.on('zoomend', this.thinOut)
    return super.onAdd(map)
  }

  override onRemove(map: LeafletMap) {
    map.off('zoomend', this.thinOut)
    return super.onRemove(map)
  }

  show(shapes: Shape[]) {
    const before = this.shapes
    this.shapes = shapes
    if (
      shapes.length === before.length &&
      shapes.every((shape, at) => sameShape(shape, before[at]))
    )
      shapes.forEach(({ style }, at) => {
        const path = this.paths[at]!
        if (!sameStyle(style, before[at]!.style))
          path.setStyle({ ...style, weight: this.weight(path, style) })
      })
    else this.draw()
  }

  private draw() {
    this.clearLayers()
    const drawn = this.shapes.map((shape, at) => ({
      ...shape,
      // A shape that stays may answer a later tap otherwise.
      tapped: shape.tapped && (() => this.shapes[at]?.tapped?.()),
    }))
    this.paths = drawn.map((shape) => drawShape(shape, this.canvas))
    this.thinOut()
    for (const path of this.paths) this.addLayer(path)
    if (drawn.some(({ label }) => label)) this.addLayer(new ShapeLabels(drawn, this.canvas))
  }

  private readonly thinOut = () =>
    this.paths.forEach((path, at) => {
      path.options.weight = this.weight(path, this.shapes[at]!.style)
    })

  private weight(path: Path, { weight = 3 }: PathOptions) {
    // A group may be filled before it lies on a map.
    const map = this._map as LeafletMap | undefined
    if (!map || !(path instanceof Polygon)) return weight
    const bounds = path.getBounds()
    const [one, other] = [bounds.getNorthWest(), bounds.getSouthEast()].map((corner) =>
      map.latLngToLayerPoint(corner),
    )
    return weight * Math.min(1, one!.distanceTo(other!) / fullSize)
  }
}
