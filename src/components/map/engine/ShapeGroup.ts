import { LayerGroup, type Path, type PathOptions, type Renderer } from 'leaflet'
import { drawShape, type Shape } from './drawings'
import { ShapeLabels } from './ShapeLabels'

const sameStyle = (one: PathOptions, other: PathOptions) =>
  (Object.keys({ ...one, ...other }) as (keyof PathOptions)[]).every(
    (key) => one[key] === other[key],
  )

const sameShape = (one: Shape, other: Shape | undefined) =>
  one.geometry === other?.geometry && one.label === other.label && !one.tapped === !other.tapped

/** Shapes with their names. Where only colours change, as when the user chooses a plot, the rest stays. */
export class ShapeGroup extends LayerGroup {
  private shapes: Shape[] = []
  private paths: Path[] = []

  constructor(private readonly renderer: Renderer) {
    super()
  }

  show(shapes: Shape[]) {
    const before = this.shapes
    this.shapes = shapes
    if (
      shapes.length === before.length &&
      shapes.every((shape, at) => sameShape(shape, before[at]))
    )
      shapes.forEach(({ style }, at) => {
        if (!sameStyle(style, before[at]!.style)) this.paths[at]!.setStyle(style)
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
    this.paths = drawn.map((shape) => drawShape(shape, this.renderer))
    for (const path of this.paths) this.addLayer(path)
    this.addLayer(new ShapeLabels(drawn))
  }
}
