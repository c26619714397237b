import { Layer, type Map as LeafletMap } from 'leaflet'
import type { LonLat } from '@/utils/coordinates'
import { CollisionGrid } from './labelRoom'
import { type Shape, toLatLng } from './mapDrawings'
import { ringCentroid } from './mapGeometry'
import type { ShapeCanvas } from './ShapeCanvas'

interface PlacedLabel {
  /** World pixel coordinates at one zoom level: moving the map doesn't change them. */
  x: number
  y: number
  label: Label
}

interface Label {
  at: LonLat
  /** The plot's width in degrees. */
  breadth: number
  text: string
  /** Index of its plot among the shapes. */
  index: number
}

const height = 18
/**
 * Estimates a label's width in px, which is enough to keep labels apart. A Chinese character is as wide as two digits.
 */
const estimateWidth = (text: string) => 7 * text.length + 6 * (text.match(/[^ -~]/g)?.length ?? 0)

function createLabels({ geometry, label }: Shape, index: number): Label[] {
  if (!label || geometry.type !== 'Polygon') return []
  const ring = geometry.coordinates[0]!
  const longitudes = ring.map(([longitude]) => longitude)
  const breadth = Math.max(...longitudes) - Math.min(...longitudes)
  return [{ at: ringCentroid(ring), breadth, text: label, index }]
}

/** Labels of plots, shown where there is room. Zooming in shows the others. */
export class ShapeLabels extends Layer {
  private readonly labels: Label[]
  private readonly element = document.createElement('div')
  private readonly shown = new Map<EventTarget | null, Label>()
  /** Labels that have room at the last zoom level. Cached, because finding them among thousands takes long. */
  private roomy: { zoom: number; labels: PlacedLabel[] } | undefined

  constructor(
    shapes: Shape[],
    /** Each redraw also places the labels, for the same area. */
    private readonly canvas: ShapeCanvas,
  ) {
    super()
    this.labels = shapes.flatMap(createLabels)
    this.element.className = 'shape-labels'
  }

  /** Returns the index of the shape whose label was tapped; -1 if the element isn't a label. */
  indexOf(element: EventTarget | null) {
    return this.shown.get(element)?.index ?? -1
  }

  override onAdd(map: LeafletMap) {
    this.getPane()!.append(this.element)
    this.canvas.on('update', this.place)
    map.on('zoomstart', this.clear)
    this.place()
    return this
  }

  override onRemove(map: LeafletMap) {
    map.off('zoomstart', this.clear)
    this.canvas.off('update', this.place)
    this.element.remove()
    return this
  }

  private readonly clear = () => {
    this.shown.clear()
    this.element.replaceChildren()
  }

  private readonly place = () => {
    this.clear()
    const zoom = this._map.getZoom()
    if (this.roomy?.zoom !== zoom) this.roomy = { zoom, labels: this.findRoom() }
    const origin = this._map.getPixelOrigin()
    for (const { x, y, label } of this.roomy.labels) {
      const [left, top] = [x - origin.x, y - origin.y] as const
      if (this.canvas.drawn?.contains([left, top])) this.show(label, left, top)
    }
  }

  /** Considers all labels, in view or not, so that the same ones stay visible while the map moves. */
  private findRoom(): PlacedLabel[] {
    const pxPerDegree = this._map.project([0, 1]).x - this._map.project([0, 0]).x
    const centres = new CollisionGrid()
    const places = this.labels.map((label) => {
      const { x, y } = this._map.project(toLatLng(label.at))
      centres.add({ x, y, width: 1, height: 1 })
      const width = estimateWidth(label.text)
      return { x, y, label, box: { x: x - width / 2, y: y - height / 2, width, height } }
    })
    const labelGrid = new CollisionGrid()
    return places.filter(({ label, box }) => {
      // A label that covers several neighbouring plots wouldn't identify any of them.
      const isClear = label.breadth * pxPerDegree > box.width / 2 || !centres.holds(box, 2)
      return isClear && labelGrid.take(box)
    })
  }

  private show(label: Label, x: number, y: number) {
    const text = document.createElement('span')
    text.textContent = label.text
    text.style.left = `${x}px`
    text.style.top = `${y}px`
    this.shown.set(text, label)
    this.element.append(text)
  }
}
